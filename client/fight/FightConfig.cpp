#include "client/fight/FightConfig.h"

#include <array>

namespace client::FightConfig {
namespace {

// Of the attackers, from the middle of the screen; the defenders stand mirrored.
constexpr std::array<Vec2, 6> slots{
    {{-128, 28}, {-159, -79}, {-192, -186}, {-257, 28}, {-289, -79}, {-321, -186}}};
constexpr std::array order{1, 3, 5, 2, 4, 6};

std::size_t placeOf(Position pos) { return static_cast<std::size_t>(pos.slot - 1); }

}  // namespace

Vec2 getNpcPos(Position pos) {
  const Vec2 at = slots.at(placeOf(pos));
  return {designSize.width / 2 + (pos.defends ? -at.x : at.x), designSize.height / 2 + at.y};
}

int getZOrder(Position pos) { return order.at(placeOf(pos)); }

Vec2 getAtkMoveOffset(Vec2 target, bool defends) {
  return target + Vec2{defends ? strikeDistance : -strikeDistance, 0};
}

}  // namespace client::FightConfig
