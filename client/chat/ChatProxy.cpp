#include "client/chat/ChatProxy.h"

#include "client/events/FightEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/store/Social.h"

namespace client {

ChatProxy::ChatProxy() {
  serve(Requests::ChatProxy_sendMessage, "Chat.sendMessage", [](const ServerMessage& reply) {
    dispatchEvent(reply.succeeded() ? Events::Chat_Controller_Send_Chat_Message_Success
                                    : Events::Chat_Controller_Send_Chat_Message_Fail);
    return reply.succeeded();
  });
  takePush("Chat.pushChatInfo", &ChatProxy::pushChatInfo);
}

void ChatProxy::pushChatInfo(const ServerMessage& push) {
  auto line = DataTranslator::tranChatPushMessage(engine::json::at(push.dt, "cbo"));
  dispatchEvent(Events::Chat_Controller_Receive_Chat_Message, line);
  dispatchEvent(Events::Home_Controller_Remind_Receive_Chat_Message);
  dispatchEvent(Events::Fight_Controller_Remind_Receive_Chat_Message, line);
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankView_message, line);
  DataManager::saveChatMessage(std::move(line));
}

}  // namespace client
