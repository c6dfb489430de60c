#pragma once

#include "client/events/FightEvents.h"
#include "client/events/FightRequests.h"
#include "client/net/Proxy.h"

namespace client {

// Asks the server for a wave and books what it brought, before anybody sees it.
class FightProxy : public Proxy {
 public:
  FightProxy();

 private:
  int fight(const FightRequestRecord& ask);
  std::optional<FightResultRecord> fightRq(const ServerMessage& reply);
  void pushBattle(const ServerMessage& push);
};

}  // namespace client
