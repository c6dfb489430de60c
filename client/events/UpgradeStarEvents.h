#pragma once

#include <vector>

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

// Who is to rise, and what is used up for it: heroes, or whole stacks of fragments.
struct RaiseStar {
  static constexpr int leastLevel = 20, leastStars = 4;  // of who rises

  WireId hero;
  std::vector<WireId> heroes;
  std::vector<int> fragments;
};

namespace Events {
inline constexpr Event<WireId> UpgradeStar_Controller_UpgradeStarView_Show{
    "UpgradeStar_Controller_UpgradeStarView_Show"};
inline constexpr Event<RaiseStar> UpgradeStar_Controller_UpgradeStarView_Swallow{
    "UpgradeStar_Controller_UpgradeStarView_Swallow"};
inline constexpr Event<RaiseStar> UpgradeStar_Controller_UpgradeStarView_BreakHero{
    "UpgradeStar_Controller_UpgradeStarView_BreakHero"};
}  // namespace Events

}  // namespace client
