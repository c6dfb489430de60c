#pragma once

#include "client/events/ThousandRankRequests.h"
#include "client/net/Proxy.h"

namespace client {

class PointsProxy : public Proxy {
 public:
  PointsProxy();

 private:
  void pushBattle(const ServerMessage& push);
};

}  // namespace client
