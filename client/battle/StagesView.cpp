#include "client/battle/StagesView.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "client/battle/ChapterPassed.h"
#include "client/battle/StageEntries.h"
#include "client/components/ItemIcon.h"
#include "client/components/ResultDialog.h"
#include "client/components/ScrollGridView.h"
#include "client/events/FightEvents.h"
#include "client/motion/ActionTable.h"
#include "client/store/Campaign.h"
#include "client/store/CampaignMaps.h"
#include "client/store/Profile.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr int chests = 2, celebrationZ = 50;
constexpr Vec2 firstDrop{500, 350};
constexpr float dropsApart = 100, dropScale = 0.85F;

const std::map<ItemType, const char*> amounts{{ItemType::copper, "txt_coin"},
                                              {ItemType::experience, "txt_exp"},
                                              {ItemType::martialSoul, "txt_soul"}};

}  // namespace

StagesView::StagesView() : View("SceneView", "battle.SceneUI", ViewType::panel) {}

void StagesView::initUI() {
  panel().button("back_btn").onTap([this] {
    const SceneType type = DataManager::getSceneType(chapter_);
    dispatchEvent(Events::Battle_Controller_CarbonView_Show, type);
  });
  left_ = gather(panel(), {"txt_bg_1", "txt_bg_2", "txt_bg_3", "txt_pic_intro", "txt_pic_power",
                           "txt_pic_cost", "txt_desc", "txt_power", "txt_need_power"});
  right_ = gather(panel(), {"txt_bg_4", "box_bg_drop", "txt_pic_drop", "coin", "exp", "soul",
                            "txt_coin", "txt_exp", "txt_soul"});
  drops_ = right_->add<Node>();
}

// Whoever is led away from a celebration is told all the same what else he has achieved.
void StagesView::dispose() {
  if (panel().child("celebration")) dispatchEvent(Events::Fight_Controller_IsFinishAchieve_IsShow);
}

bool StagesView::isPassed() const {
  const auto* progress = DataManager::getSceneDataBySceneId(chapter_);
  return progress && progress->passFlag;
}

// --- Filling

void StagesView::update(const ShowStages& ask) {
  chapter_ = ask.chapter;
  if (const auto* row = DataManager::getSceneById(chapter_))
    panel().sprite("scene_bg").setPicture(ResourcesManager::getSceneBG(row->imgId));
  fill();
  choose(ask.stage);
  if (!ask.stage) enterInfo();
  awaitsPass_ = !isPassed();
}

// The player finds everything where he left it, unless there is a new stage to see.
void StagesView::refresh() {
  const auto known = stages_.size();
  fill();
  if (stages_.size() > known || findStage(chosen_) == stages_.end()) {
    choose({});
  } else {
    mark(chosen_);
  }
  awaitsPass_ = awaitsPass_ || !isPassed();
}

void StagesView::fill() {
  stages_ = DataManager::getOpenedForcesGroupList(chapter_);
  std::vector<Entry> entries{StarChest::first, StarChest::last};
  entries.insert(entries.end(), stages_.begin(), stages_.end());
  panel().list().fill(
      std::move(entries), [this](ScrollItem& cell, const Entry& entry) { showEntry(cell, entry); },
      [this](ScrollItem& cell, const Entry& entry, Vec2) { tapped(cell, entry); });
}

void StagesView::showEntry(ScrollItem& cell, const Entry& entry) const {
  std::shared_ptr<Node> shown;
  if (const auto* chest = std::get_if<StarChest>(&entry)) {
    shown = std::make_shared<ChestEntry>(chapter_, *chest);
  } else {
    const auto& stage = std::get<OpenStage>(entry);
    const auto made = std::make_shared<StageEntry>(stage);
    if (stage.row->groupId == chosen_) made->choose(true);
    shown = made;
  }
  shown->setName("entry");
  cell.addChild(shown);
}

void StagesView::tapped(const ScrollItem& cell, const Entry& entry) {
  if (const auto* chest = std::get_if<StarChest>(&entry))
    return dispatchEvent(Events::Battle_Controller_SceneAwardView_Show,
                         {.chapter = chapter_, .chest = *chest});
  mark(std::get<OpenStage>(entry).row->groupId);
  showWhole(cell);
  enterInfo();
  if (const auto chosen = entryOf(chosen_); chosen && chosen->isAbovePlayer()) chosen->tellLevel();
}

// Whoever looked in from the edge of the window comes in, with his buttons.
void StagesView::showWhole(const ScrollItem& cell) {
  constexpr double seconds = 0.2;
  const auto& block = panel().listBlock();
  const float before = block.item_w * static_cast<float>(cell.index - 1);
  ScrollArea& area = panel().list().area();
  const float x = std::clamp(area.offset().x, -before, block.view_w - block.item_w - before);
  if (x != area.offset().x) area.slideTo({x, area.offset().y}, seconds);
}

// --- The chosen stage

void StagesView::choose(StageId stage) {
  if (stages_.empty()) return mark({});
  const auto found = findStage(stage);
  if (found == stages_.end()) return choose(stages_.back().row->groupId);

  panel().list().showUpTo(chests + 1 + static_cast<int>(found - stages_.begin()));
  mark(stage);
}

void StagesView::mark(StageId stage) {
  if (const auto before = entryOf(chosen_)) before->choose(false);
  chosen_ = stage;
  if (const auto entry = entryOf(stage)) entry->choose(true);
  const auto found = findStage(stage);
  showStage(found == stages_.end() ? nullptr : &*found);
}

std::vector<OpenStage>::const_iterator StagesView::findStage(StageId stage) const {
  return std::ranges::find(stages_, stage, [](const OpenStage& one) { return one.row->groupId; });
}

std::shared_ptr<StageEntry> StagesView::entryOf(StageId stage) {
  for (const auto& cell : panel().list().getItemList())
    if (auto entry = std::dynamic_pointer_cast<StageEntry>(cell->child("entry"));
        entry && entry->stage().row->groupId == stage)
      return entry;
  return nullptr;
}

void StagesView::showStage(const OpenStage* stage) {
  showPower();
  panel().text("txt_need_power", std::to_string(stage ? stage->row->needPower() : 0));
  panel().text("txt_desc", stage ? stage->row->first().forcesDesc : "");
  for (const auto& [type, name] : amounts) panel().text(name, "0");
  drops_->removeChildren();
  if (!stage) return;
  float x = 0;
  for (const auto* drop : DataManager::getForcesDrop(stage->row->groupId)) {
    if (const auto amount = amounts.find(drop->toolType); amount != amounts.end()) {
      panel().text(amount->second, std::to_string(drop->toolNum));
      continue;
    }
    const auto icon = drops_->add<ToolIcon>(drop->item());
    icon->setPosition(firstDrop + Vec2{x, 0});
    icon->setScale(dropScale);
    if (icon->data().star > 0) icon->setStar(icon->data().star);
    icon->showInfoByClick();
    x += dropsApart;
  }
}

void StagesView::showPower() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  panel().text("txt_power",
               fmt::format("{}/{}", user.power, StaticDataManager::staminaLimit(user.level)));
}

void StagesView::enterInfo() {
  left_->run(motion("UI_Scene_introduce_replace"));
  right_->run(motion("UI_Scene_drop_replace"));
}

// --- What has changed

void StagesView::refreshChosen() {
  stages_ = DataManager::getOpenedForcesGroupList(chapter_);
  const auto entry = entryOf(chosen_);
  const auto stage = findStage(chosen_);
  if (entry && stage != stages_.end()) entry->update(*stage);
}

void StagesView::refreshChests() {
  for (const auto& cell : panel().list().getItemList())
    if (const auto chest = std::dynamic_pointer_cast<ChestEntry>(cell->child("entry")))
      chest->update();
}

bool StagesView::celebrate() {
  if (!awaitsPass_ || !isPassed()) return false;
  awaitsPass_ = false;
  panel().list().area().showStart();
  panel().put<ChapterPassed>({}, celebrationZ, chapter_)->setName("celebration");
  return true;
}

}  // namespace client
