#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Arena_Controller_ArenaView_Show{"Arena_Controller_ArenaView_Show"};
}  // namespace Events

}  // namespace client
