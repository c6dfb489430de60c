#pragma once

#include <cstdint>

#include "testserver/Player.h"

namespace testserver {

// Events reward what players recharge and spend. These stand where money moves.
void recharged(Player& player, std::int64_t ingots);

// The numbers are those of the events.
enum class Spending { recruiting = 41, gemAltar = 42, pieceQuality = 43, heroNodes = 44 };
void spent(Player& player, Spending on, std::int64_t ingots);

}  // namespace testserver
