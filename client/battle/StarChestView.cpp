#include "client/battle/StarChestView.h"

#include <fmt/format.h>

#include "client/battle/StageEntries.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Taps.h"
#include "client/store/Campaign.h"

namespace client {
namespace {

constexpr std::size_t mostSideBySide = 3;
constexpr Vec2 rowPlace{400, 250};
constexpr float apart = 100;

std::vector<WonThing> contentOf(const ShowStarChest& chest) {
  const auto* row = DataManager::getSceneById(chest.chapter);
  if (!row) return {};
  return wonThings(DataManager::getGiftInfoById(
      chest.chest == StarChest::first ? row->oneStarReward : row->thirdStarReward));
}

}  // namespace

StarChestView::StarChestView() : View("SceneAwardView", "battle.SceneAwardUI", ViewType::dialog) {
  manner_.popIn = true;
}

void StarChestView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("get_btn").onTap([this] { claim(); });
}

void StarChestView::update(const ShowStarChest& ask) {
  shown_ = ask;
  auto things = contentOf(ask);
  isEmpty_ = things.empty();
  panel().text("desc_txt", isEmpty_ ? ""
                                    : fmt::format("通过后达到{}颗星可领取通关奖励",
                                                  starsFor(ask.chapter, ask.chest)));
  if (things.size() > mostSideBySide) {
    showThings(panel(), std::move(things), ThingNames::shown);
  } else {
    showSideBySide(things);
  }
  refreshButton();
}

// The first stands on the right.
void StarChestView::showSideBySide(const std::vector<WonThing>& things) {
  const auto row = std::make_shared<Node>();
  Vec2 at = rowPlace + Vec2{apart * static_cast<float>(things.size() - 1) / 2, 0};
  for (const WonThing& thing : things) {
    const auto icon = row->put<GameIcon>(at, 0, thing.view);
    icon->showUpStar();
    icon->showName();
    onTap(*icon, [thing] { openThing(thing); });
    at.x -= apart;
  }
  panel().setChild("things", row);
}

void StarChestView::refreshButton() {
  const ChestState state =
      DataManager::getAwardStatus(shown_.chapter, static_cast<int>(shown_.chest));
  panel().button("get_btn").setEnabled(!isEmpty_ && state == ChestState::claimable);
}

void StarChestView::claim() const {
  if (DataManager::getSceneStar(shown_.chapter) < starsFor(shown_.chapter, shown_.chest))
    return Tips("星星不足！");
  dispatchEvent(Events::Battle_Controller_BattleProxy_getAward,
                {.chapter = shown_.chapter, .chest = shown_.chest});
}

}  // namespace client
