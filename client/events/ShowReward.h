#pragma once

#include "client/store/Items.h"

namespace client {

// Shows what the player has just got.
void showReward(const Drop& drop);

}  // namespace client
