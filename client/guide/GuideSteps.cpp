#include "client/guide/GuideSteps.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/ConfigManager.h"
#include "client/core/Sound.h"
#include "client/events/BattleEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/layer/ViewManager.h"
#include "client/store/Campaign.h"
#include "client/store/Fights.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/tables/StaticData.h"

namespace client {

const std::vector<GuideStep>& guideSteps() {
  static const std::vector<GuideStep> all = [] {
    std::vector<GuideStep> steps;
    for (const auto& part : {campaignSteps(), growthSteps(), openingSteps()})
      steps.insert(steps.end(), part.begin(), part.end());
    std::ranges::sort(steps, {}, &GuideStep::id);
    return steps;
  }();
  return all;
}

// --- Stages

GuideStage say(const char* words, GuideStage::Work tap) {
  return {.line = words, .tap = std::move(tap)};
}

GuideStage point(const char* view, std::string control, GuideStage::Work tap) {
  return {.view = view, .controls = {std::move(control)}, .tap = std::move(tap)};
}

GuideStage sayAt(const char* view, std::string control, const char* words) {
  return {.view = view, .controls = {std::move(control)}, .line = words, .onlyWaits = true};
}

GuideStage tellOf(const char* view, std::vector<std::string> controls, const char* words,
                  GuideStage::Work tap) {
  return {.view = view, .controls = std::move(controls), .line = words, .tap = std::move(tap)};
}

GuideStage house(int picture, GuideStage::Work tap) {
  GuideStage stage = point("HomeView", fmt::format("house {}", picture), std::move(tap));
  stage.before = {Events::Home_Controller_HomeView_ShowHouse, picture};
  stage.isClear = true;
  return stage;
}

GuideStage corner(const char* button, GuideStage::Work tap) {
  GuideStage stage = point("HomeView", button, std::move(tap));
  stage.before = Events::Home_Controller_HomeView_PopupButton;
  return stage;
}

// --- What they do

void speak(const char* voice) {
  unLoadEffect();
  ConfigManager::save(voice);
  playVoice(voice);
}

void goHome(GuideChoice& /*choice*/) { views().leaveFor(Events::Home_Controller_HomeView_Show); }

void openFormation(GuideChoice& choice) {
  const HeroRecord* hero = DataManager::getHeroById(choice.hero);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show, {.place = hero ? hero->pos : 0});
}

GuideStage::Work offerPieces(EquipSlot slot) {
  return [slot](GuideChoice& choice) {
    dispatchEvent(Events::Hero_Controller_AlertEquipmentList, {.hero = choice.hero, .slot = slot});
  };
}

void openHero(GuideChoice& choice) {
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = choice.hero});
}

void chooseBestHero(GuideChoice& choice) {
  if (choice.hero) return;  // the screen that asked shows him
  HeroList heroes;
  for (const HeroRecord& hero : DataManager::getHeroList()) heroes.push_back(&hero);
  HeroListSorter::StarColorLevelDesc(heroes);
  choice.over = heroes.empty();
  if (!heroes.empty()) choice.hero = heroes.front()->userHeroId;
}

void chooseNewestStage(GuideChoice& choice) { choice.stage = DataManager::getGroupIdMax(); }

void openChapter(GuideChoice& choice) {
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = DataManager::getSceneId(choice.stage), .stage = choice.stage});
}

void fightStage(GuideChoice& choice) {
  const auto* stage = StaticDataManager::getForcesGroup(choice.stage);
  if (!stage) return;
  FightInfo fight{.targetType = FightKind::battleFight,
                  .forceType = static_cast<int>(stage->first().forcesType)};
  for (const auto& [order, wave] : stage->forces) fight.targets.emplace_back(wave->forcesId.value);
  dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
}

}  // namespace client
