#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
// A level has been gained: the tutorial looks at it at once, or when the fight on screen closes.
inline constexpr Event<int> Fight_Controller_FightView_IsShow{"Fight_Controller_FightView_IsShow"};
}  // namespace Events

}  // namespace client
