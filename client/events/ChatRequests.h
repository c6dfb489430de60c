#pragma once

#include "client/events/ChatEvents.h"
#include "client/events/Request.h"

namespace client {

inline void fields(Fields& field, SendChatMessage& line) {
  field("channel", line.channel, SendChatMessage::Channel::world);
  field("tuName", line.tuName);
  field("content", line.message);
}

namespace Requests {
inline constexpr Request<SendChatMessage, bool> ChatProxy_sendMessage{"ChatProxy.sendMessage"};
}  // namespace Requests

}  // namespace client
