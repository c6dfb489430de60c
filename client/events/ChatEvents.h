#pragma once

#include <string>

#include "client/events/Event.h"

namespace client {

struct ChatMessageRecord;

struct SendChatMessage {
  enum class Channel { world = 1 };
  Channel channel = Channel::world;
  std::string message;  // with entities for the signs of markup
  std::string tuName;   // whom alone it is meant for
};

namespace Events {
inline constexpr Event<> Chat_Controller_ChatView_Show{"Chat_Controller_ChatView_Show"};
inline constexpr Event<SendChatMessage> Chat_Controller_Send_Chat_Message{
    "Chat_Controller_Send_Chat_Message"};
inline constexpr Event<> Chat_Controller_Send_Chat_Message_Success{
    "Chat_Controller_Send_Chat_Message_Success"};
inline constexpr Event<> Chat_Controller_Send_Chat_Message_Fail{
    "Chat_Controller_Send_Chat_Message_Fail"};
inline constexpr Event<ChatMessageRecord> Chat_Controller_Receive_Chat_Message{
    "Chat_Controller_Receive_Chat_Message"};
}  // namespace Events

}  // namespace client
