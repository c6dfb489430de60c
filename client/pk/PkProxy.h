#pragma once

#include "client/events/PkRequests.h"
#include "client/net/Proxy.h"

namespace client {

class PkProxy : public Proxy {
 public:
  PkProxy();

 private:
  int buyChance(const BuyChallenge& ask);
  int buyChanceRq(const ServerMessage& reply, const BuyChallenge& asked);
};

}  // namespace client
