#pragma once

#include "client/events/PKRankRequests.h"
#include "client/net/Proxy.h"

namespace client {

class DuelProxy : public Proxy {
 public:
  DuelProxy();

 private:
  int enter(const NoData& ask);
  int enterRq(const ServerMessage& reply);
  int refresh(const NoData& ask);
  int refreshRq(const ServerMessage& reply);
  int buy(const BuyDuels& ask);
  int buyRq(const ServerMessage& reply, const BuyDuels& asked);
  int claim(const ClaimDuelGift& ask);
  int claimRq(const ServerMessage& reply, const ClaimDuelGift& claim);
  int history(const NoData& ask);
  int historyRq(const ServerMessage& reply);
  int ranking(const NoData& ask);
  std::optional<OwnStreak> rankingRq(const ServerMessage& reply);
};

}  // namespace client
