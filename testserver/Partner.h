#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace testserver {

using engine::Json;
class TestServer;

// Stands in for the partner's account service, which the client reaches through the platform's
// bridge.
class Partner {
 public:
  explicit Partner(TestServer& game) : game_(game) {}

  // Reads the accounts of earlier runs and keeps what is new: who bound one must get in again.
  void keepIn(const std::filesystem::path& folder);
  // Answers a call of the bridge.
  Json call(const Json& request);
  bool isOpen(const std::string& userId, const std::string& sessionId) const;

  int refuseWith = 0;   // 2000 or 3000: how calls end
  bool terse = false;   // leaves the status out when all is well
  int refusedCall = 0;  // the number of the one that ends so; 0: every call

 private:
  struct Account {
    std::string userId, password, session;
    bool bound = false;  // to a name that its player has chosen
  };
  using Accounts = std::map<std::string, Account>;  // by name

  Json judge(const Json& request);
  Json makeGuest();
  Json signIn(const std::string& name, const std::string& password);
  Json bind(const Json& request);
  Json changePassword(const Json& request);
  Json signUp(const std::string& name, const std::string& password);
  Json pay(const Json& order);
  Accounts::iterator accountOf(const Json& request);  // when its password is right
  void save() const;
  void countIn(const std::string& userId);

  TestServer& game_;  // gets what was paid for
  Accounts accounts_;
  int lastUser_ = 0;
  int lastSession_ = 0;
  std::optional<engine::Files> kept_;
};

}  // namespace testserver
