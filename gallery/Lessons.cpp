#include "gallery/Lessons.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "client/events/BattleEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HeroEvents.h"
#include "client/guide/GuideSteps.h"
#include "client/layer/ViewManager.h"
#include "client/store/PlayerState.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

void openStages(int stage) {
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = ChapterId(1), .stage = StageId(stage)});
}

void lightAllNodes(WireId hero) {
  for (HeroRecord& held : DataManager::current().heroes)
    if (held.userHeroId == hero) {
      std::vector<int> lit;
      for (const NodeId node : DataManager::getHeroNodes(held.row().color, held.row().career))
        lit.push_back(node.value);
      held.litNodes = fmt::format("{}", fmt::join(lit, ","));
    }
}

void openScreenOf(int step) {
  if (step >= 2 && step <= 4) openStages(step);
  if (step == 8) {
    openStages(1);
    DataManager::updateAwardStatus(ChapterId(1), 1, ChestState::claimable);
  }
  if (step < 16 || step > 21) return;
  GuideChoice choice;
  chooseBestHero(choice);
  if (step == 21) lightAllNodes(choice.hero);
  dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, choice.hero);
}

}  // namespace

void beginLesson(int step) {
  views().closeAll(ViewType::guide);  // the one before
  for (const GuideStep& other : guideSteps())
    DataManager::setUserGuideKey(std::to_string(other.id));
  openScreenOf(step);
  DataManager::current().marks.guide.erase(std::to_string(step));
  dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = step});
}

}  // namespace gallery
