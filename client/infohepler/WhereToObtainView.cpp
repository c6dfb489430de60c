#include "client/infohepler/WhereToObtainView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/Materials.h"
#include "client/components/ResultDialog.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/layer/ViewManager.h"
#include "client/store/Campaign.h"
#include "client/store/Expedition.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"

namespace client {

// A feature that gives such things, open from a level on.
struct WhereToObtainView::Way {
  const char* words;
  int level;
  Notice leads;
};

namespace {

constexpr Vec2 iconPlace{324, 336};
constexpr std::array fragmentsOfTheExpedition{50251, 50241, 50191, 50041, 50011};

// A stage that drops a piece's fragment, as the tables have it.
struct Stage {
  DropPlace place;
  const StaticSceneRecord* chapter = nullptr;
  const StaticForcesRecord* enemy = nullptr;
};
std::vector<Stage> stagesWith(EquipRowId piece) {
  std::vector<Stage> stages;
  const auto* row = StaticDataManager::getEquipmentBySystemEquipId(piece);
  const auto* fragment =
      row ? DataManager::getFragmentInfoByEquipId(row->predestinedId.value) : nullptr;
  if (!fragment) return stages;
  for (const DropPlace& place : fragment->forceInfo) {
    const auto* chapter = DataManager::getSceneById(place.sceneId);
    const auto* group = StaticDataManager::getForcesGroup(place.groupId);
    if (chapter && group) stages.push_back({place, chapter, &group->first()});
  }
  return stages;
}

void showStage(ScrollItem& cell, const Stage& stage) {
  const auto icon =
      cell.put<ToolIcon>(cell.node("item_bg").position(), 1, ItemView{.icon = stage.enemy->icon()});
  icon->setScale(0.8F);
  icon->setImgScale(0.8F);
  cell.text("sceneName", stage.chapter->sceneName);
  cell.text("forcesName", stage.place.forcesName);
  cell.text("numTimes",
            fmt::format("({}/{})", DataManager::getForcesFightTimesById(stage.place.groupId),
                        stage.enemy->timesLimit));
  cell.text("sceneType", stage.chapter->sceneType == SceneType::elite ? "精英" : "");
}

}  // namespace

WhereToObtainView::WhereToObtainView()
    : View("InfoHeplerView", "infohepler.InfoHeplerUI", ViewType::dialog) {}

void WhereToObtainView::initUI() {
  leaveByTouch(
      panel(), [this] { Close(); }, panel().node("bg").screenBounds());
}

void WhereToObtainView::update(const ItemRef& item) {
  item_ = item;
  panel().text("name", getToolName(item));
  showIcon(item);
  showWays(waysTo(item));
  const bool isPiece = item.type == ItemType::equipment;
  panel().list().setVisible(isPiece);
  panel().text("by_merging", "");
  if (isPiece) showStages(item);
}

void WhereToObtainView::showIcon(const ItemRef& item) {
  const auto icon = std::make_shared<ToolIcon>(item);
  icon->setPosition(iconPlace);
  icon->setScale(0.9F);
  const ItemView& thing = icon->data();
  if (thing.career != ItemView::noCareer && thing.career < anyCareer) {
    icon->setCareerIcon(thing.career);
    icon->setCareerPos({20, -20});
  }
  if (item.type == ItemType::hero || item.type == ItemType::equipment) icon->setStar(thing.star);
  panel().setChild("icon", icon, 2);
}

std::vector<const WhereToObtainView::Way*> WhereToObtainView::waysTo(const ItemRef& item) {
  static const Way recruiting{"酒馆招募获得英雄", Config::tavernMinLevel,
                              Events::Mall_Controller_MallRecuitView_Show};
  static const Way mysteryShop{"神秘商店兑换获得该英雄碎片",
                               Config::mallMinLevel,
                               {Events::Mall_Controller_MallView_Show, {.tab = MallTab::mystery}}};
  static const Way expedition{"远征中玄玉兑换获得该英雄碎片", Config::expeditionMinLevel,
                              Events::Expedition_Controller_ExpeditionView_Show};
  static const Way gemAltar{"宝石祭坛获得宝石", Config::stoneMinLevel,
                            Events::StoneShop_Controller_StoneShopView_Show};
  if (item.type == ItemType::gem) return {&gemAltar};
  if (item.type != ItemType::hero) return {};
  const auto* hero = DataManager::getHeroBySystemHeroId(HeroRowId(item.id));
  if (!hero || !hero->fragmentId) return {&recruiting};
  if (!DataManager::getSystemFragmentInfoById(hero->fragmentId)) return {};
  if (std::ranges::count(fragmentsOfTheExpedition, hero->fragmentId)) return {&expedition};
  return {&recruiting, &mysteryShop};
}

void WhereToObtainView::showWays(const std::vector<const Way*>& ways) {
  const auto lines = std::make_shared<Node>();
  panel().setChild("ways", lines, 2);
  Vec2 at = screenCenter + Vec2{0, ways.size() > 1 ? -20.F : -40.F};
  for (const Way* way : ways) {
    const auto line = lines->put<NineSlice>(at, 0, "UICommon/cell_226_74.png", Size{226, 34});
    line->setName(fmt::format("way {}", lines->children().size()));
    line->setTouch({.handle = [this, way](const Touch& touch) {
      if (touch.phase == TouchPhase::began) go(*way);
      return true;
    }});
    const auto words =
        line->put<StrokeLabel>({line->size().width / 2, line->size().height / 2}, 1, way->words,
                               TextOptions{.size = 16, .color = white, .align = Align::center});
    words->setScale(std::min(1.F, (line->size().width - 16) / words->size().width));
    at.y -= 40;
  }
}

void WhereToObtainView::go(const Way& way) {
  if (DataManager::getUserLevel() < way.level) return Tips(fmt::format("开放等级{}", way.level));
  views().leaveFor(way.leads);
}

void WhereToObtainView::showStages(const ItemRef& item) {
  std::vector<Stage> stages = stagesWith(EquipRowId(item.id));
  if (stages.empty()) panel().text("by_merging", "通过五星装备炼魂获得");
  panel().list().fill(std::move(stages), showStage, [this](ScrollItem&, const Stage& stage, Vec2) {
    if (!isOpen(stage.place)) return Tips("还未通过本关卡");
    const DropPlace place = stage.place;  // closing takes the list away
    Close();
    goTo(place);
  });
  panel().list().area().showStart();
}

}  // namespace client
