#pragma once

#include "client/chat/ChatView.h"
#include "client/core/Controller.h"
#include "client/events/ChatEvents.h"

namespace client {

class ChatController : public Controller {
 public:
  void initListeners() override;

 private:
  void send(const SendChatMessage& line);

  ChatView chat_;
};

}  // namespace client
