#pragma once

#include <vector>

#include "client/events/Event.h"
#include "client/store/Items.h"

namespace client::Events {
// Shows what has just been received.
inline constexpr Event<std::vector<ItemView>> Common_Controller_BoxView_Show{
    "Common_Controller_BoxView_Show"};
}  // namespace client::Events
