#pragma once

#include <string_view>

#include "client/events/Event.h"
#include "client/tables/CampaignRows.h"

// The campaign's doors.
namespace client {

struct Drop;
struct FightResultRecord;

struct ShowBattle {
  std::string_view from;  // the screen that leads back to the chapters
};

struct ShowStages {
  ChapterId chapter;
  StageId stage;  // the one to choose; none: the newest
};

// Each chapter has two: for a third of its stars, and for all of them.
enum class StarChest { first = 1, last = 3 };

struct ShowStarChest {
  ChapterId chapter;
  StarChest chest = StarChest::first;
};
struct ClaimStarChest {
  ChapterId chapter;
  StarChest chest = StarChest::first;
  bool guided = false;  // the tutorial claims it, and sees to the screens itself
};

struct SweepStage {
  StageId stage;
  int times = 1;
};

// Two rooms with one fight a day each.
enum class TrainingRoom { none = 0, treasury = 3, training = 4 };

namespace Events {
// The kinds of dungeons, the chapters of a kind, the stages of a chapter
inline constexpr Event<ShowBattle> Battle_Controller_BattleView_Show{
    "Battle_Controller_BattleView_Show"};
inline constexpr Event<> Battle_Controller_EssenceView_Show{"Battle_Controller_EssenceView_Show"};
inline constexpr Event<SceneType> Battle_Controller_CarbonView_Show{
    "Battle_Controller_CarbonView_Show"};
inline constexpr Event<ShowStages> Battle_Controller_SceneView_Show{
    "Battle_Controller_SceneView_Show"};
inline constexpr Event<ShowStages> Battle_Controller_SceneView_JumpTo{
    "Battle_Controller_SceneView_JumpTo"};
inline constexpr Event<> Battle_Controller_LoadScene{"Battle_Controller_LoadScene"};

// Something that the stage screen shows has changed.
inline constexpr Event<ChapterId> Battle_Controller_SceneView_UpdateForces{
    "Battle_Controller_SceneView_UpdateForces"};
inline constexpr Event<> Battle_Controller_SceneView_updatePower{
    "Battle_Controller_SceneView_updatePower"};
inline constexpr Event<> Battle_Controller_SceneView_refreshPower{
    "Battle_Controller_SceneView_refreshPower"};
// The player has left the result of a fight: the time to celebrate.
inline constexpr Event<> Battle_Controller_SceneView_throughScene{
    "Battle_Controller_SceneView_throughScene"};

// How a fight has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Battle_Controller_BattleResultView_Show{
    "Battle_Controller_BattleResultView_Show"};
inline constexpr Event<FightResultRecord> Battle_Controller_RoomResult_Show{
    "Battle_Controller_RoomResult_Show"};
inline constexpr Event<TrainingRoom> Battle_Controller_TrainView_Show{
    "Battle_Controller_TrainView_Show"};

inline constexpr Event<ShowStarChest> Battle_Controller_SceneAwardView_Show{
    "Battle_Controller_SceneAwardView_Show"};
inline constexpr Event<ClaimStarChest> Battle_Controller_BattleProxy_getAward{
    "Battle_Controller_BattleProxy_getAward"};
inline constexpr Event<ChapterId> Battle_Controller_BattleProxy_getAwardStatu{
    "Battle_Controller_BattleProxy_getAwardStatu"};

inline constexpr Event<StageId> Battle_Controller_SweepSelectView_Show{
    "Battle_Controller_SweepSelectView_Show"};
inline constexpr Event<SweepStage> Battle_Controller_BattleProxy_sweep{
    "Battle_Controller_BattleProxy_sweep"};
inline constexpr Event<Drop> Battle_Controller_SweepCount_Show{"Battle_Controller_SweepCount_Show"};
inline constexpr Event<> Battle_Controller_SceneView_getGoldCancelSweep{
    "Battle_Controller_SceneView_getGoldCancelSweep"};
inline constexpr Event<ChapterId> Battle_Controller_SceneView_CancelSweep{
    "Battle_Controller_SceneView_CancelSweep"};
// The attempts of a stage begin anew, for ingots.
inline constexpr Event<StageId> Battle_Controller_Battle_resetBattle{
    "Battle_Controller_Battle_resetBattle"};
}  // namespace Events

}  // namespace client
