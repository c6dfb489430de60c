#pragma once

#include "client/events/VipRequests.h"
#include "client/net/Proxy.h"

namespace client {

// Today's gift for VIPs; the shop's VIP page asks here too.
class VipProxy : public Proxy {
 public:
  VipProxy();

 private:
  static int claimGift(const NoData&);
  static bool claimGiftRq(const ServerMessage& reply);
};

}  // namespace client
