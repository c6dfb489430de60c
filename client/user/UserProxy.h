#pragma once

#include "client/events/UserRequests.h"
#include "client/net/Proxy.h"

namespace client {

// The player's account on the game server: login, the data that come with it, and what changes of
// it later.
class UserProxy : public Proxy {
 public:
  UserProxy();

 private:
  void loginRq(const ServerMessage& reply);
  void reLoginRq(const ServerMessage& reply);
  void pushUserData(const ServerMessage& push);
  void pushUser(const ServerMessage& push);
  void pushMidnightData(const ServerMessage& push);
  void pushNotifications(const ServerMessage& push);
  void pushReward(const ServerMessage& push);
  void pushTools(const ServerMessage& push);
  void pushTavernInfo(const ServerMessage& push);
  void error(const ServerMessage& message);
};

}  // namespace client
