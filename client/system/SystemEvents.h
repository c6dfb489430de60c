#pragma once

#include "client/core/Event.h"

namespace client::Events {
inline constexpr Event<> System_Controller_SystemMarqueeView_Show{
    "System_Controller_SystemMarqueeView_Show"};
inline constexpr Event<> System_Controller_SystemMarquee_NewMsg{
    "System_Controller_SystemMarquee_NewMsg"};
}  // namespace client::Events
