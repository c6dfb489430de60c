#pragma once

#include "client/events/Event.h"

namespace client::Events {
inline constexpr Event<> System_Controller_SystemMarqueeView_Show{
    "System_Controller_SystemMarqueeView_Show"};
// An announcement has joined the queue.
inline constexpr Event<> System_Controller_SystemMarquee_NewMsg{
    "System_Controller_SystemMarquee_NewMsg"};
// The announcement of that number has run through.
inline constexpr Event<int> System_Controller_SystemMarquee_ShowEnd{
    "System_Controller_SystemMarquee_ShowEnd"};
}  // namespace client::Events
