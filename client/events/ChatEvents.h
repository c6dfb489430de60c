#pragma once

#include "client/events/Event.h"

namespace client {

struct ChatMessageRecord;

namespace Events {
inline constexpr Event<ChatMessageRecord> Chat_Controller_Receive_Chat_Message{
    "Chat_Controller_Receive_Chat_Message"};
inline constexpr Event<> Chat_Controller_ChatView_Show{"Chat_Controller_ChatView_Show"};
}  // namespace Events

}  // namespace client
