#pragma once

#include "client/events/BattleRequests.h"
#include "client/net/Proxy.h"

namespace client {

// What the campaign asks of the server. Answers stand in the store before anybody hears of them.
class BattleProxy : public Proxy {
 public:
  BattleProxy();

 private:
  void contestsBegan(const ServerMessage& push);
};

}  // namespace client
