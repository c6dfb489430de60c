#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/Json.h"

namespace engine {

// The road to what only the platform can do: accounts, payment, the browser. Several calls may be
// under way; answers come in any order.
class Bridge {
 public:
  using Done = std::function<void(const std::optional<Json>& result)>;

  virtual ~Bridge() = default;
  virtual void call(const Json& request, Done done) = 0;
};

// A platform without any of it: answers inside the call, with nothing.
class EmptyBridge : public Bridge {
 public:
  void call(const Json& /*request*/, Done done) override {
    if (done) done(std::nullopt);
  }
};

// Keeps secrets where the platform protects them, never in a file of ours.
class SecretStore {
 public:
  virtual ~SecretStore() = default;
  // Whether it outlives this run; until its end it is kept in any case.
  virtual bool put(const std::string& name, const std::string& secret) = 0;
  virtual std::optional<std::string> get(const std::string& name) = 0;
  virtual void remove(const std::string& name) = 0;
};

// For this run only: on machines without a keyring, and in tests.
class MemorySecrets : public SecretStore {
 public:
  bool put(const std::string& name, const std::string& secret) override {
    secrets_[name] = secret;
    return true;
  }
  std::optional<std::string> get(const std::string& name) override {
    const auto found = secrets_.find(name);
    return found == secrets_.end() ? std::nullopt : std::optional(found->second);
  }
  void remove(const std::string& name) override { secrets_.erase(name); }

 private:
  std::map<std::string, std::string> secrets_;
};

}  // namespace engine
