#pragma once

#include "client/store/PlayerDetail.h"
#include "testserver/Player.h"

namespace testserver {

// What others see of a player: who fights for him, and what they wear.
client::PlayerDetailRecord detailOf(const Player& player);
// The strongest of those who fight for him; null when nobody does.
const client::HeroRecord* leaderOf(const Player& player);
int faceOf(const Player& player);  // the card that stands for him in contests
// What his power is worth in a fight. Neighbours have a gem in every socket, and pieces to match:
// that counts for more than it shows.
std::int64_t worthInFights(const std::string& id, const Player& player);

}  // namespace testserver
