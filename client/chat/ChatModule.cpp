#include "client/chat/ChatController.h"
#include "client/chat/ChatProxy.h"
#include "client/events/Facade.h"

namespace client {

void ChatModule(Facade& facade) { facade.provide<ChatController, ChatProxy>("Chat"); }

}  // namespace client
