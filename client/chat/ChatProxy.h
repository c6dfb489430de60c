#pragma once

#include "client/events/ChatRequests.h"
#include "client/net/Proxy.h"

namespace client {

class ChatProxy : public Proxy {
 public:
  ChatProxy();

 private:
  int sendMessage(const SendChatMessage& line);
  bool sendMessageRq(const ServerMessage& reply);
  void pushChatInfo(const ServerMessage& push);
};

}  // namespace client
