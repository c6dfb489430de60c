#include "client/battle/ChaptersView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/components/VerticalText.h"
#include "client/core/Config.h"
#include "client/events/BattleEvents.h"
#include "client/layer/Entrances.h"
#include "client/motion/ActionTable.h"
#include "client/store/Campaign.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int shownAtOnce = 6;
constexpr Color ink{72, 47, 0};
constexpr Vec2 kindPlace{105, 205}, numberPlace{47.5F, 274}, starPlace{47.5F, 248},
    namePlace{47.5F, 226}, stampPlace{47.5F, 42}, chestPlace{74, 292}, countryPlace{47.5F, 105};

std::vector<OpenChapter> chaptersOf(SceneType type) {
  if (type == SceneType::normal) return DataManager::getOpenedSceneList();
  if (type != SceneType::elite) return {};
  if (DataManager::getUserLevel() < Config::eliteMinLevel) {
    Tips("请先通关相应剧情关卡");
    return {};
  }
  auto chapters = DataManager::getOpenedEliteSceneList();
  const auto next = DataManager::getLastEliteScene();
  if (next && !std::ranges::count(chapters, next->row, &OpenChapter::row))
    chapters.push_back(*next);
  return chapters;
}

bool hasChestToClaim(const OpenChapter& chapter) {
  const auto* progress = DataManager::getSceneDataBySceneId(chapter.row->sceneId);
  return progress && progress->passFlag &&
         (progress->status1 == ChestState::claimable || progress->status3 == ChestState::claimable);
}

void showChapter(ScrollItem& column, const OpenChapter& chapter) {
  column.put<Sprite>(column.middle(), 0, "UIBattle/scene_item.png")->setGrey(!chapter.isOpen);
  column.put<Sprite>(countryPlace, 0, fmt::format("UIBattle/painted_{}.png", chapter.row->imgId))
      ->setGrey(!chapter.isOpen);
  const auto write = [&](const std::string& text, Vec2 at) {
    const auto label = createLabel(text, {.size = 18, .color = ink, .align = Align::center});
    label->setPosition(at);
    column.addChild(label);
  };
  write(std::to_string(column.index), numberPlace);
  write(fmt::format("{}/{}", chapter.star, chapter.totalStar), starPlace);
  column.put<VerticalText>(namePlace, 0)->setString(chapter.row->sceneName, 18, ink);
  if (!chapter.isOpen) column.put<Sprite>(stampPlace, 0, "UICommon/lock.png");
  if (chapter.passFlag)
    column.put<Sprite>(
        stampPlace, 0,
        chapter.star >= chapter.totalStar ? "UIBattle/perfect_img.png" : "UIBattle/pass_img.png");
  if (hasChestToClaim(chapter)) column.put<Sprite>(chestPlace, 0, "UIBattle/reminder.png");
}

void enter(const OpenChapter& chapter) {
  if (!chapter.isOpen) return Tips("对应剧情副本还未通关");
  dispatchEvent(Events::Battle_Controller_SceneView_Show, {.chapter = chapter.row->sceneId});
}

}  // namespace

ChaptersView::ChaptersView() : View("CarbonView", "battle.CarbonUI", ViewType::panel) {}

void ChaptersView::initUI() {
  leadsTo(panel().button("back_btn"), Events::Battle_Controller_BattleView_Show);
}

void ChaptersView::update(SceneType type) {
  showKind(type);
  auto chapters = chaptersOf(type);
  const int count = static_cast<int>(chapters.size());
  panel().listBlock().outViewAddNum = std::max(2, count - shownAtOnce);
  panel().list().fill(std::move(chapters), showChapter,
                      [](ScrollItem&, const OpenChapter& chapter, Vec2) { enter(chapter); });
  dropIn(count);
}

void ChaptersView::showKind(SceneType type) {
  const auto kind =
      createMenuItem({fmt::format("drawable/carbon_icon/{}.png", static_cast<int>(type))},
                     kindPlace, [] { dispatchEvent(Events::Battle_Controller_BattleView_Show); });
  kind->setScale(0.76F);
  panel().setChild("kind", kind);
}

void ChaptersView::dropIn(int chapters) {
  if (chapters == 0) return;
  panel().list().showUpTo(chapters);
  listDropIn(panel(), std::max(0, chapters - shownAtOnce));
}

}  // namespace client
