#pragma once

#include "client/events/ChatRequests.h"
#include "client/net/Proxy.h"

namespace client {

class ChatProxy : public Proxy {
 public:
  ChatProxy();

 private:
  void pushChatInfo(const ServerMessage& push);
};

}  // namespace client
