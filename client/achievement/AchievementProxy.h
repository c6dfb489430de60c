#pragma once

#include "client/events/AchievementRequests.h"
#include "client/net/Proxy.h"

namespace client {

class AchievementProxy : public Proxy {
 public:
  AchievementProxy();

 private:
  void pushTask(const ServerMessage& push);
};

}  // namespace client
