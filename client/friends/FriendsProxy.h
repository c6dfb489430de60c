#pragma once

#include "client/events/FriendsRequests.h"
#include "client/net/Proxy.h"

namespace client {

class FriendsProxy : public Proxy {
 public:
  FriendsProxy();

 private:
  void pushPraise(const ServerMessage& push);
};

}  // namespace client
