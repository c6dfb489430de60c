#pragma once

#include "client/events/Event.h"

namespace client {

struct FightResultRecord;

struct ShowBattle {
  std::string_view from;  // the screen that leads back to the chapters
};

namespace Events {
inline constexpr Event<ShowBattle> Battle_Controller_BattleView_Show{
    "Battle_Controller_BattleView_Show"};
// What a screen shows of the player's record has changed.
inline constexpr Event<> Battle_Controller_SceneView_updatePower{
    "Battle_Controller_SceneView_updatePower"};
inline constexpr Event<> Battle_Controller_SceneView_refreshPower{
    "Battle_Controller_SceneView_refreshPower"};
// How a fight has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Battle_Controller_BattleResultView_Show{
    "Battle_Controller_BattleResultView_Show"};
inline constexpr Event<FightResultRecord> Battle_Controller_RoomResult_Show{
    "Battle_Controller_RoomResult_Show"};
inline constexpr Event<> Battle_Controller_LoadScene{"Battle_Controller_LoadScene"};
}  // namespace Events

}  // namespace client
