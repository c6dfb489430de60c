#pragma once

#include "client/events/Event.h"

namespace client {

struct FightResultRecord;

namespace Events {
// How a duel has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> PKRank_Controller_PKRankFightResult_Show{
    "PKRank_Controller_PKRankFightResult_Show"};
}  // namespace Events

}  // namespace client
