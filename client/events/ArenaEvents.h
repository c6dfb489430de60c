#pragma once

#include "client/events/Event.h"

namespace client {

struct FightResultRecord;

namespace Events {
// How a fight of the tournament has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Arena_Controller_ArenaResultView_Show{
    "Arena_Controller_ArenaResultView_Show"};
inline constexpr Event<> Arena_Controller_ArenaView_Show{"Arena_Controller_ArenaView_Show"};
}  // namespace Events

}  // namespace client
