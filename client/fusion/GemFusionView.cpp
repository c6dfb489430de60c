#include "client/fusion/GemFusionView.h"

#include <fmt/format.h>

#include "client/components/Growing.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/events/FusionEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

std::string slot(int number) { return fmt::format("add_{}_btn", number); }

}  // namespace

GemFusionView::GemFusionView()
    : View("StonefusionView", "stonefusion.StonefusionUI", ViewType::panel) {}

void GemFusionView::initUI() {
  gem_ = {};
  bindBack(panel().button("back_btn"));
  panel().button("charms_btn").onTap([] {
    dispatchEvent(Events::Fusion_Controller_FusionView_Show);
  });
  panel().button("fusion_btn").onTap([this] { fuse(); });
  for (int i = 1; i <= FuseGems::count; ++i)
    panel().button(slot(i)).onTap(
        [] { dispatchEvent(Events::Stonefusion_Controller_FusionPopupView_Show); });
}

void GemFusionView::addStone(const GemId& gem) {
  gem_ = gem;
  panel().setChild("made", nullptr);
  fillSlots();
}

void GemFusionView::fillSlots() {
  for (int i = 1; i <= FuseGems::count; ++i) {
    const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, gem_.value});
    icon->setPosition(panel().node(slot(i)).position());
    panel().setChild(fmt::format("gem {}", i), icon, 5);
  }
}
void GemFusionView::emptySlots() {
  for (int i = 1; i <= FuseGems::count; ++i) panel().setChild(fmt::format("gem {}", i), nullptr);
}

void GemFusionView::fuse() {
  if (!gem_) return Tips("请添加宝石");
  dispatchEvent(Events::Stonefusion_Controller_FusionProxy_upgrade, {.gem = gem_});
}

// The new gem shows itself; then one sees what the next press takes.
void GemFusionView::succeeded(GemId made) {
  emptySlots();
  playSoundEffect("upgrade");
  playBurst(panel(), {.effect = 11, .at = panel().node("result").position(), .covers = false});
  const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, made.value});
  icon->setPosition(panel().node("result").position());
  icon->setScale(0.1F);
  icon->run(
      sequence({scaleTo(0.2, 1.4F), scaleTo(0.05, 1.2F), delay(0.4), call([this] { refresh(); })}));
  panel().setChild("made", icon, 5);
}

void GemFusionView::refresh() {
  emptySlots();
  if (DataManager::getStoneNum(gem_) >= FuseGems::count) fillSlots();
}

}  // namespace client
