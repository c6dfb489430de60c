#pragma once

#include <chrono>
#include <set>
#include <string>

#include "engine/platform/Bridge.h"

namespace engine {

// Secrets in the desktop's keyring, apart for each folder in which a player's files lie. Where
// there is none they are kept for this run only; one that does not answer, or is locked, is asked
// again later.
class KeyringSecrets : public SecretStore {
 public:
  // `rest` after a failed call: the next may take as long, and the game waits for it.
  explicit KeyringSecrets(std::string folder, std::chrono::seconds rest = std::chrono::seconds(30))
      : folder_(std::move(folder)), rest_(rest) {}

  bool put(const std::string& name, const std::string& secret) override;
  std::optional<std::string> get(const std::string& name) override;
  void remove(const std::string& name) override;

 private:
  bool mayBeAsked() const;
  bool answered(bool well);

  std::string folder_;
  std::chrono::seconds rest_;
  std::chrono::steady_clock::time_point restsUntil_;
  MemorySecrets known_;         // what has been read or written: the keyring answers slowly
  std::set<std::string> kept_;  // those that the keyring holds as they are known
};

}  // namespace engine
