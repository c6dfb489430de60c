#include "client/fusion/GemPickers.h"

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Tabs.h"
#include "client/components/Toast.h"
#include "client/events/FusionEvents.h"
#include "client/store/Bag.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int kinds = 3;  // of gems that fuse with charms
constexpr Vec2 firstTab{303, 391}, nextTab{97, 0};

// Why they cannot be fused; null when they can.
const char* whyNotFused(const StaticStoneRecord& gem) {
  constexpr int rare = 7, levelForRare = 50;
  if (DataManager::getStoneNum(gem.stoneId) < FuseGems::count) return "宝石数量不足";
  if (gem.color >= rare && DataManager::getUserLevel() < levelForRare)
    return "未达到50级无法合成8级以上宝石";
  return nullptr;
}

void offerGems(UIPanel& panel, const std::vector<StoneRecord>& gems,
               std::function<void(const StaticStoneRecord&)> choose) {
  panel.node("null").setVisible(gems.empty());
  panel.list().fill(
      gems,
      [](ScrollItem& cell, const StoneRecord& gem) {
        cell.put<GameIcon>(cell.node("cell").position(), 2,
                           ItemRef{ItemType::gem, gem.row->stoneId.value, gem.num})
            ->setScale(0.85F);
      },
      [choose = std::move(choose)](ScrollItem&, const StoneRecord& gem, Vec2) {
        choose(*gem.row);
      });
}

}  // namespace

// --- GemPickerView

GemPickerView::GemPickerView()
    : View("FusionPopupView", "stonefusion.FusionPopupUI", ViewType::dialog) {
  manner_.popIn = true;
}

void GemPickerView::initUI() { bindClose(panel().button("close_btn")); }

void GemPickerView::update() {
  constexpr int highestLevel = 2;
  offerGems(panel(), DataManager::getStoneListByLevel(highestLevel),
            [this](const StaticStoneRecord& gem) { choose(gem); });
}

void GemPickerView::choose(const StaticStoneRecord& gem) {
  if (const char* why = whyNotFused(gem)) return Tips(why);
  Close();
  dispatchEvent(Events::Stonefusion_Controller_FusionView_addStone, gem.stoneId);
}

// --- GemsByKindView

GemsByKindView::GemsByKindView()
    : View("FusionPopupView", "fusion.FusionPopupUI", ViewType::dialog) {
  manner_.popIn = true;
}

void GemsByKindView::initUI() {
  bindClose(panel().button("close_btn"));
  const auto tabs = std::make_shared<ToggleBarPanel>(
      numberedTabs("UIFusion/fusionpopup/bar_normal", "UIFusion/fusionpopup/bar_pressed", kinds));
  tabs->standAt(firstTab, nextTab);
  tabs->onToggle([this](int kind) {
    panel().list().area().showStart();
    list(kind);
  });
  panel().setChild("tabs", tabs, 5);
}

void GemsByKindView::update() { panel().part<ToggleBarPanel>("tabs").select(1); }

void GemsByKindView::renew() { list(panel().part<ToggleBarPanel>("tabs").getIndex()); }

void GemsByKindView::list(int stoneType) {
  offerGems(panel(), DataManager::getStoneList(stoneType),
            [this](const StaticStoneRecord& gem) { choose(gem); });
}

void GemsByKindView::choose(const StaticStoneRecord& gem) {
  constexpr int top = 6;
  if (gem.level == top) return Tips("该宝石已达到最大等级，无法继续合成");
  if (const char* why = whyNotFused(gem)) return Tips(why);
  Close();
  dispatchEvent(Events::Fusion_Controller_FusionView_addStone, gem.stoneId);
}

}  // namespace client
