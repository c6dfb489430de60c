#include "client/core/ConfigManager.h"
#include "client/events/BattleEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/HeroEvents.h"
#include "client/guide/GuideSteps.h"
#include "client/store/Campaign.h"

// The first fights, the first chest of stars, and the harder side of the chapters.
namespace client {

using namespace Events;  // NOLINT(google-build-using-namespace): tables of them

namespace {

constexpr ChapterId firstChapter(1), firstElite(30001);
constexpr StageId lastOfFirstSteps(4);

GuideStage::Work stageOf(int wave) {
  return [wave](GuideChoice& choice) {
    const auto* row = DataManager::getForcesById(WaveId(wave));
    choice.over = !row;
    if (row) choice.stage = row->groupId;
  };
}

// A fight that the stage list offers already.
GuideStep nextFight(int id, int wave, std::vector<int> alsoRecords = {}) {
  return {.id = id,
          .recordedAfter = 1,
          .alsoRecords = std::move(alsoRecords),
          .begin = stageOf(wave),
          .stages = {point("SceneView", "stage {stage}/fight", fightStage)}};
}

GuideStage campaignHouse(GuideStage::Work tap) { return house(5, std::move(tap)); }

}  // namespace

std::vector<GuideStep> campaignSteps() {
  return {
      // Until the player has come so far that he finds the way alone.
      {.id = 1,
       .voice = ConfigManager::campaignVoice,
       .recordedAfter = GuideStep::never,
       .begin = chooseNewestStage,
       .stages = {say("fight_guide1", goHome),
                  campaignHouse(send(Battle_Controller_BattleView_Show)),
                  point("BattleView", "cell 1",
                        send(Battle_Controller_CarbonView_Show, SceneType::normal)),
                  point("CarbonView", "cell {chapter}", openChapter),
                  point("SceneView", "stage {stage}/fight",
                        [](GuideChoice& choice) {
                          if (choice.stage >= lastOfFirstSteps)
                            ConfigManager::save(ConfigManager::firstFightGuide);
                          fightStage(choice);
                        })}},
      nextFight(2, 102, {1}),
      nextFight(3, 103),
      nextFight(4, 104),
      {.id = 7,
       .recordedAfter = GuideStep::never,
       .begin =
           [](GuideChoice& choice) {
             chooseNewestStage(choice);
             goHome(choice);
           },
       .stages = {campaignHouse(send(Battle_Controller_CarbonView_Show, SceneType::normal)),
                  point("CarbonView", "cell {chapter}", openChapter),
                  point("SceneView", "stage {stage}/fight", fightStage)}},
      {.id = 8,
       .voice = ConfigManager::stageChestVoice,
       .recordedAfter = 2,
       .begin =
           [](GuideChoice& choice) {  // he may have opened it already
             choice.over = DataManager::getAwardStatus(firstChapter, 1) == ChestState::claimed;
           },
       .stages = {say("boxAward_guide1"),
                  point("SceneView", "cell 1",
                        send(Battle_Controller_SceneAwardView_Show, {.chapter = firstChapter})),
                  point("SceneAwardView", "get_btn",
                        send(Battle_Controller_BattleProxy_getAward,
                             {.chapter = firstChapter, .guided = true}))},
       .then = 9},
      {.id = 11,
       .voice = ConfigManager::eliteVoice,
       .recordedAfter = 5,
       .begin = stageOf(30101),
       .stages = {say("hardBattle_guide1", goHome),
                  campaignHouse(send(Battle_Controller_BattleView_Show)),
                  point("BattleView", "cell 2",
                        send(Battle_Controller_CarbonView_Show, SceneType::elite)),
                  point("CarbonView", "cell 1", openChapter), say("hardBattle_guide2"),
                  point("SceneView", "stage {stage}/fight", fightStage)}},
      {.id = 36,
       .begin = chooseBestHero,
       .stages = {say("jingyingAward_guide1",
                      send(Battle_Controller_SceneView_Show, {.chapter = firstElite})),
                  point("SceneView", "cell 1",
                        send(Battle_Controller_SceneAwardView_Show, {.chapter = firstElite})),
                  point("SceneAwardView", "get_btn",
                        send(Battle_Controller_BattleProxy_getAward, {.chapter = firstElite})),
                  say("jingyingAward_guide2", openFormation),
                  point("HeroEmbattleView", "walk_btn", offerPieces(EquipSlot::mount))}},
  };
}

}  // namespace client
