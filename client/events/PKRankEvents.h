#pragma once

#include "client/events/Event.h"

namespace client {

struct FightResultRecord;

namespace Events {
inline constexpr Event<> PKRank_Controller_PKRankView_Show{"PKRank_Controller_PKRankView_Show"};
// How a duel has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> PKRank_Controller_PKRankFightResult_Show{
    "PKRank_Controller_PKRankFightResult_Show"};
}  // namespace Events

}  // namespace client
