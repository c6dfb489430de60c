#pragma once

#include "client/events/HeroRequests.h"
#include "client/net/Proxy.h"

namespace client {

// What heroes ask of the server.
class HeroProxy : public Proxy {
 public:
  HeroProxy();

 private:
  int advance(const AdvanceHero& ask);
  HeroAdvanced advanceRq(const ServerMessage& reply);
  int autoAdvance(const RaiseHero& ask);
  int lightNode(const LightNode& ask);
  NodeLit lightNodeRq(const ServerMessage& reply);
  int embattleChange(const PlaceHero& ask);
  HeroPlaced embattleChangeRq(const ServerMessage& reply);
  int amend(const Formation& formation);
  bool amendRq(const ServerMessage& reply);
  int upgrade(const RaiseHero& ask);
  HeroRaised upgradeRq(const ServerMessage& reply);
};

}  // namespace client
