#pragma once

#include "client/store/PlayerDetail.h"
#include "testserver/Player.h"

namespace testserver {

// What others see of a player: who fights for him, and what they wear.
client::PlayerDetailRecord detailOf(const Player& player);

}  // namespace testserver
