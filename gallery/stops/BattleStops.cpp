/*
 * Registers the stops that walk through the campaign and the training rooms, pairing a view name
 * and a picture name with a callback that brings the screen up. Building the list shows nothing;
 * the work happens when a callback is called. Some callbacks first write progress into the shared
 * DataManager and then dispatch the event, so that the screen finds the prepared state. Nothing
 * here restores that state, so a stop opened later starts from what earlier ones saved.
 */
#include "client/battle/StageInfoView.h"
#include "client/battle/TrainingRoomView.h"
#include "client/events/BattleEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr int longResult = 130;  // ticks until stars, bar and light have come

// Inserting at the front reverses the table's order: groups listed as 3, 2, 1 come back as 1, 2,
// 3. Callers rely on this when they take at(2) for the third stage and back() for the last.
std::vector<StageId> stagesOf(ChapterId chapter) {
  std::vector<StageId> stages;
  for (const auto* stage : StaticDataManager::getForcesGroupListBySceneId(chapter))
    stages.insert(stages.begin(), stage->groupId);
  return stages;
}

void showStages(int chapter) {
  dispatchEvent(Events::Battle_Controller_SceneView_Show, {.chapter = ChapterId(chapter)});
}

void showUsedUpStage() {
  const StageId stage = stagesOf(ChapterId(2)).at(2);
  // The count saved is the stage's own limit, so no attempt is left whatever limit the table
  // holds. It must be stored before the event that shows the stage.
  DataManager::saveSceneTimes(stage, StaticDataManager::getForcesGroup(stage)->timesLimit);
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = ChapterId(2), .stage = stage});
}

// The player stands in the middle of his newest chapter.
void showHalfWon() {
  // Read before saveGroupIdMax replaces the value it is derived from. The chapter needs at least
  // six stages, since at(5) makes the sixth the current one.
  const ChapterId chapter = StaticDataManager::getSceneId(DataManager::getGroupIdMax());
  const auto stages = stagesOf(chapter);
  DataManager::saveGroupIdMax(SceneType::normal, stages.at(5), false);
  // The five stages before it get 3, 2, 1, 3 and 2 stars: for won = 4, 4 % 3 is 1 and 3 - 1 is 2.
  for (const std::size_t won : {0, 1, 2, 3, 4})
    DataManager::updateSceneGroupInfo(stages.at(won), 3 - static_cast<int>(won % 3));
  showStages(chapter.value);
}

// The player wins the last stage of the chapter in which he is.
void passChapter() {
  const ChapterId chapter = StaticDataManager::getSceneId(DataManager::getGroupIdMax());
  // Shown before the win is stored, so that the closing throughScene event comes to a chapter
  // already on display.
  showStages(chapter.value);
  const auto stages = stagesOf(chapter);
  DataManager::saveGroupIdMax(SceneType::normal, stages.back(), true);
  for (const StageId stage : stages) DataManager::updateSceneGroupInfo(stage, 3);
  DataManager::updatePassFlag(stages.back());
  DataManager::passSceneAwardInfo(chapter);
  dispatchEvent(Events::Battle_Controller_SceneView_throughScene);
}

// Returned by value, so the sweep stop can set shares on its own copy. The hero list must not be
// empty, because of front().
Drop muchWon() {
  Drop drop{.copper = 12800, .exp = 3600, .martialSouls = 240, .pills = 12};
  drop.heroes = {DataManager::getHeroList().front()};
  drop.tools = {{ItemType::material, 11128, 3}, {ItemType::material, 100006, 12}};
  drop.gems = {{GemId(11003), 2}, {GemId(11024), 1}, {GemId(11005), 1}};
  return drop;
}

// Rewards are attached only to a win. For a defeat or a draw the drop is ignored, so those stops
// pass {}.
void showResult(FightOutcome outcome, int stars, const Drop& drop) {
  FightResultRecord fight{.type = FightKind::battleFight,
                          .result = outcome,
                          .forcesId = WaveId(102),
                          .passStar = stars};
  if (outcome == FightOutcome::attackerWon) fight.dropList = drop;
  dispatchEvent(Events::Battle_Controller_BattleResultView_Show, fight);
}

void showRoom(TrainingRoom room) {
  // Static, so the view outlives the callback that shows it. Both rooms share this one object, and
  // its data is set again before each Show; update then selects the room.
  static TrainingRoomView view;
  view.setNextData({.challengeTimes = 2,
                    .freeTimes = 2,
                    .canBuyTimes = 3,
                    .gold = 30,
                    .gain = 1200,
                    .forcesId = WaveId(101),
                    .modelId = DataManager::getHeroList().front().row().modelId,
                    .color = 3,
                    .monsterName = "木人",
                    .festival = room == TrainingRoom::treasury});
  view.Show();
  view.update(room);
}

// Chapter 1 needs at least one opened group, because back() picks the one to show.
void showStageInfo() {
  static StageInfoView view;
  view.Show();
  view.update(DataManager::getOpenedForcesGroupList(ChapterId(1)).back());
}

// Unlike showResult, this sends the copper with a defeat as well.
void showRoomResult(FightOutcome outcome) {
  dispatchEvent(
      Events::Battle_Controller_RoomResult_Show,
      {.dropList = Drop{.copper = 8000}, .type = FightKind::treasuryFight, .result = outcome});
}

}  // namespace

void BattleStops(Stops& tour) {
  using enum FightOutcome;
  // The parameter hides the free function open inside the helper; at the calls below, open(...)
  // builds the callback.
  const auto panel = [&](const char* view, const char* picture, std::function<void()> open,
                         int ticks = 40) {
    tour.inTown.push_back({view, ViewType::panel, std::move(open), picture, "", ticks});
  };
  const auto dialog = [&](const char* view, const char* picture, std::function<void()> open,
                          int ticks = 40) {
    tour.inTown.push_back({view, ViewType::dialog, std::move(open), picture, "", ticks});
  };
  panel("BattleView", "campaign_dungeons", open(Events::Battle_Controller_BattleView_Show));
  panel("CarbonView", "campaign_chapters",
        open(Events::Battle_Controller_CarbonView_Show, SceneType::normal));
  panel("CarbonView", "campaign_elite_chapters",
        open(Events::Battle_Controller_CarbonView_Show, SceneType::elite));
  panel("SceneView", "campaign_stages", [] { showStages(1); });
  panel("SceneView", "campaign_stage_used_up", showUsedUpStage);
  // The chapter is looked up when the stop opens, not when the list is built, so it follows the
  // progress saved by then.
  panel("SceneView", "campaign_newest_chapter",
        [] { showStages(StaticDataManager::getSceneId(DataManager::getGroupIdMax()).value); });
  panel("SceneView", "campaign_half_won", showHalfWon);
  dialog("SceneAwardView", "campaign_chest",
         open(Events::Battle_Controller_SceneAwardView_Show,
              ShowStarChest{ChapterId(1), StarChest::last}));
  dialog("SweepSelectView", "campaign_sweep",
         open(Events::Battle_Controller_SweepSelectView_Show, StageId(3)));
  dialog("SweepCountView", "campaign_swept", [] {
    Drop drop = muchWon();
    drop.copperShare = drop.expShare = 0.1;
    dispatchEvent(Events::Battle_Controller_SweepCount_Show, drop);
  });
  dialog(
      "BattleResultWinView", "campaign_win", [] { showResult(attackerWon, 3, muchWon()); },
      longResult);
  dialog(
      "BattleResultWinView", "campaign_win_poor",
      [] { showResult(attackerWon, 1, {.copper = 300, .exp = 20, .levels = 1}); }, longResult);
  dialog("BattleResultFailedView", "campaign_loss", [] { showResult(defenderWon, 0, {}); });
  dialog("BattleResultFailedView", "campaign_draw", [] { showResult(draw, 0, {}); });
  // The callback leaves the whole chapter won with three stars per stage, so a stop that needs it
  // unfinished belongs before this one.
  panel("SceneView", "campaign_chapter_passed", passChapter, 60);

  dialog("ForcesInfoView", "", showStageInfo);
  dialog("TrainRoomView", "training_room", [] { showRoom(TrainingRoom::training); });
  dialog("TrainRoomView", "treasury", [] { showRoom(TrainingRoom::treasury); });
  dialog(
      "RoomFightResultView", "", [] { showRoomResult(attackerWon); }, 70);
  dialog(
      "RoomFightFailView", "", [] { showRoomResult(defenderWon); }, 80);
}

}  // namespace gallery
