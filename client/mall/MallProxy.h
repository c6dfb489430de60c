#pragma once

#include "client/events/MallRequests.h"
#include "client/events/TokenShopRequests.h"
#include "client/net/Proxy.h"

namespace client {

class MallProxy : public Proxy {
 public:
  MallProxy();

 private:
  int getMallList(const NoData&);
  bool getMallListRq(const ServerMessage& reply);
  int recruit(const RecruitHeroes& ask);
  std::optional<HeroesRecruited> recruitRq(const ServerMessage& reply);
  int exchangeOffer(const ExchangeOffer& ask);
  int exchangeOfferRq(const ServerMessage& reply);

  RecruitHeroes recruiting_;
  std::int64_t tokens_ = 0;  // what the offer under way costs in shop tokens
};

}  // namespace client
