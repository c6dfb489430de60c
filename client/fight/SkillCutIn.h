#pragma once

#include "client/fight/FightActions.h"

namespace client::FightActions {

// The wind-up before a skill: the field darkens, ink sweeps in, and the skill's name is stamped on
// it. How much of this there is, the skill's row tells.
Action brew(FightField& field, const FightActRecord& act);

}  // namespace client::FightActions
