#pragma once

#include "client/core/Engine.h"
#include "client/fight/FightReport.h"

// Where fighters stand and strike, on the screen.
namespace client::FightConfig {

inline constexpr float barHeight = 140;  // above the feet
inline constexpr float buffHeight = 80;  // where effects meet a fighter, and numbers rise
inline constexpr float strikeDistance = 130;

Vec2 getNpcPos(Position pos);  // his feet
int getZOrder(Position pos);   // whoever stands lower stands in front
// From where somebody strikes at one whose feet are at `target`.
Vec2 getAtkMoveOffset(Vec2 target, bool defends);

}  // namespace client::FightConfig
