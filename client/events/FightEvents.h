#pragma once

#include <optional>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Fights.h"

namespace client {

// Whom the player is to fight, one wave for each target. Which other fields count depends on the
// kind.
struct FightInfo {
  FightKind targetType = FightKind::none;
  std::vector<WireId> targets;  // the waves of a stage, or a player
  int forceType = 1;            // a campaign stage: how many waves the bar counts
  std::optional<int> star;
  int jumps = 0;  // how many of the waves may be skipped
};

struct CloseFight {
  bool pk = false;  // a fight on the ladder: an award may have to be told first
};

namespace Events {
inline constexpr Event<FightInfo> Fight_Controller_FightView_Show{
    "Fight_Controller_FightView_Show"};
inline constexpr Event<CloseFight> Fight_Controller_FightView_Close{
    "Fight_Controller_FightView_Close"};
// A level has been gained: the tutorial looks at it at once, or when the fight on screen closes.
inline constexpr Event<int> Fight_Controller_FightView_IsShow{"Fight_Controller_FightView_IsShow"};
}  // namespace Events

}  // namespace client
