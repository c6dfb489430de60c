#pragma once

#include "client/chat/ChatView.h"
#include "client/events/ChatEvents.h"
#include "client/events/Controller.h"

namespace client {

class ChatController : public Controller {
 public:
  void initListeners() override;

 private:
  void send(const SendChatMessage& line);

  ChatView chat_;
};

}  // namespace client
