#pragma once

#include "engine/platform/Bridge.h"

namespace engine {

// Secrets in the desktop's keyring. Where there is none they are kept for this run only.
class KeyringSecrets : public SecretStore {
 public:
  bool put(const std::string& name, const std::string& secret) override;
  std::optional<std::string> get(const std::string& name) override;
  void remove(const std::string& name) override;

 private:
  bool reachable();

  MemorySecrets known_;  // what has been read or written: the keyring answers slowly
  std::optional<bool> reachable_;
};

}  // namespace engine
