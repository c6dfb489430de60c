#include "client/chat/ChatController.h"

#include "client/events/ChatRequests.h"

namespace client {

void ChatController::initListeners() {
  opens(Events::Chat_Controller_ChatView_Show, chat_);
  addEventListener(Events::Chat_Controller_Send_Chat_Message, &ChatController::send);
  refreshes(Events::Chat_Controller_Send_Chat_Message_Success, chat_, &ChatView::sent);
  refreshes(Events::Chat_Controller_Send_Chat_Message_Fail, chat_, &ChatView::refused);
  refreshes(Events::Chat_Controller_Receive_Chat_Message, chat_, &ChatView::add);
}

void ChatController::send(const SendChatMessage& line) {
  // However it ends, the player may speak again.
  sendReq(Requests::ChatProxy_sendMessage, line, nullptr, {.onEnd = [](Outcome ended) {
            if (ended != Outcome::answered)
              dispatchEvent(Events::Chat_Controller_Send_Chat_Message_Fail);
          }});
}

}  // namespace client
