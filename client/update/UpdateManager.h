#pragma once

#include <functional>
#include <string>
#include <thread>

#include "client/update/SignedPackage.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Mailbox.h"
#include "engine/net/Http.h"

namespace client {

// Fetches an update and puts it into its folder. Ends with exactly one event other than `progress`;
// nothing comes once the manager is gone.
class UpdateManager {
 public:
  enum class Event {
    progress,
    success,
    errorNetwork,
    errorNoNewVersion,
    errorUncompress,
    errorUnknown
  };
  using Handler = std::function<void(Event, int percent)>;

  struct Addresses {
    std::string package;
    std::string version;  // of a file that names the version which the package brings
  };
  UpdateManager(engine::Http& http, engine::Mailbox& mail) : http_(http), mail_(mail) {}

  void start(const Addresses& addresses, const std::string& installed, const UpdateRules& rules,
             Handler handler);

 private:
  // `errorUncompress`: the package is not good; `errorUnknown`: the device cannot take it.
  void unpack(std::string package, const UpdateRules& rules);

  engine::Http& http_;
  engine::Mailbox& mail_;
  Handler handler_;
  engine::Lifetime lifetime_;
  std::jthread worker_;  // unpacks; waited for at the end
};

}  // namespace client
