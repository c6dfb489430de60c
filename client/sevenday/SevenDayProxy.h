#pragma once

#include "client/events/SevenDayRequests.h"
#include "client/net/Proxy.h"

namespace client {

class SevenDayProxy : public Proxy {
 public:
  SevenDayProxy();

 private:
  int getLoginReward(const NoData& ask);
  bool getLoginRewardRq(const ServerMessage& reply);
  int recieve(const ClaimDay& ask);
  bool recieveRq(const ServerMessage& reply);
};

}  // namespace client
