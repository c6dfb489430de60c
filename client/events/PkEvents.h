#pragma once

#include "client/events/Event.h"

namespace client {

struct FightResultRecord;

namespace Events {
// How a fight on the ladder has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Pk_Controller_PkResultView_Show{
    "Pk_Controller_PkResultView_Show"};
// The best rank ever held there, and its award.
inline constexpr Event<> Pk_Controller_HistroyResultView_Show{
    "Pk_Controller_HistroyResultView_Show"};
}  // namespace Events

}  // namespace client
