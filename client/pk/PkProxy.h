#pragma once

#include "client/events/PkRequests.h"
#include "client/net/Proxy.h"

namespace client {

class PkProxy : public Proxy {
 public:
  PkProxy();

 private:
  int enter(const NoData& ask);
  Rivals enterRq(const ServerMessage& reply);
  int refresh(const NoData& ask);
  std::optional<Rivals> refreshRq(const ServerMessage& reply);
  int loadRank(const NoData& ask);
  Rivals loadRankRq(const ServerMessage& reply);
  int userDetail(const WireId& player);
  std::optional<PlayerDetailRecord> userDetailRq(const ServerMessage& reply);
  int buyChance(const BuyChallenge& ask);
  int buyChanceRq(const ServerMessage& reply, const BuyChallenge& asked);
};

}  // namespace client
