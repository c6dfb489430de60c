#include "client/fusion/GemFusionViews.h"

#include <fmt/format.h>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/events/FusionEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr int fusedAtOnce = 4;

std::string slot(int number) { return fmt::format("add_{}_btn", number); }

}  // namespace

const char* whyNotFused(const StaticStoneRecord& gem) {
  constexpr int rare = 7, levelForRare = 50;
  if (DataManager::getStoneNum(gem.stoneId) < fusedAtOnce) return "宝石数量不足";
  if (gem.color >= rare && DataManager::getUserLevel() < levelForRare)
    return "未达到50级无法合成8级以上宝石";
  return nullptr;
}

// --- GemFusionView

GemFusionView::GemFusionView()
    : View("StonefusionView", "stonefusion.StonefusionUI", ViewType::panel) {}

void GemFusionView::initUI() {
  gem_ = {};
  bindBack(panel().button("back_btn"));
  panel().button("charms_btn").onTap([] {
    dispatchEvent(Events::Fusion_Controller_FusionView_Show);
  });
  panel().button("fusion_btn").onTap([this] { fuse(); });
  for (int i = 1; i <= fusedAtOnce; ++i)
    panel().button(slot(i)).onTap(
        [] { dispatchEvent(Events::Stonefusion_Controller_FusionPopupView_Show); });
}

void GemFusionView::addStone(const GemId& gem) {
  gem_ = gem;
  panel().setChild("made", nullptr);
  fillSlots();
}

void GemFusionView::fillSlots() {
  for (int i = 1; i <= fusedAtOnce; ++i) {
    const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, gem_.value});
    icon->setPosition(panel().node(slot(i)).position());
    panel().setChild(fmt::format("gem {}", i), icon, 5);
  }
}
void GemFusionView::emptySlots() {
  for (int i = 1; i <= fusedAtOnce; ++i) panel().setChild(fmt::format("gem {}", i), nullptr);
}

void GemFusionView::fuse() {
  if (!gem_) return Tips("请添加宝石");
  dispatchEvent(Events::Stonefusion_Controller_FusionProxy_upgrade, {.gem = gem_});
}

// The new gem shows itself; then one sees what the next press takes.
void GemFusionView::succeeded(GemId made) {
  emptySlots();
  const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, made.value});
  icon->setPosition(panel().node("result").position());
  icon->setScale(0.1F);
  icon->run(
      sequence({scaleTo(0.2, 1.4F), scaleTo(0.05, 1.2F), delay(0.4), call([this] { refresh(); })}));
  panel().setChild("made", icon, 5);
}

void GemFusionView::refresh() {
  emptySlots();
  if (DataManager::getStoneNum(gem_) >= fusedAtOnce) fillSlots();
}

// --- GemPickerView

GemPickerView::GemPickerView()
    : View("FusionPopupView", "stonefusion.FusionPopupUI", ViewType::dialog) {
  manner_.popIn = true;
}

void GemPickerView::initUI() { bindClose(panel().button("close_btn")); }

void GemPickerView::update() {
  constexpr int highestLevel = 2;
  std::vector<GemCount> gems;
  for (const StoneRecord& gem : DataManager::getStoneListByLevel(highestLevel))
    gems.push_back({gem.row->stoneId, gem.num});
  panel().node("null").setVisible(gems.empty());
  panel().list().fill(
      std::move(gems),
      [](ScrollItem& cell, const GemCount& gem) {
        cell.put<GameIcon>(cell.node("cell").position(), 2,
                           ItemRef{ItemType::gem, gem.sid.value, gem.nm});
      },
      [this](ScrollItem&, const GemCount& gem, Vec2) { choose(gem.sid); });
}

void GemPickerView::choose(GemId gem) {
  if (const char* why = whyNotFused(*DataManager::getStoneById(gem))) return Tips(why);
  Close();
  dispatchEvent(Events::Stonefusion_Controller_FusionView_addStone, gem);
}

}  // namespace client
