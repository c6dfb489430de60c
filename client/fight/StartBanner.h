#pragma once

#include "client/fight/FightActions.h"

namespace client::FightActions {

// Opens a fight: swords clash on a shield, and the words burst out of it. It takes the same time at
// every speed.
Action startBanner(FightField& field);

}  // namespace client::FightActions
