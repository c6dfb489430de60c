#pragma once

#include "client/events/VipRequests.h"
#include "client/net/Proxy.h"

namespace client {

// Today's gift for VIPs; the shop's VIP page asks here too.
class VipProxy : public Proxy {
 public:
  VipProxy();
};

}  // namespace client
