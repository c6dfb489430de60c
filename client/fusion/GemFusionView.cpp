#include "client/fusion/GemFusionView.h"

#include <fmt/format.h>

#include "client/components/Growing.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/events/FusionEvents.h"
#include "client/store/Bag.h"
#include "client/tables/ResourcesManager.h"
#include "engine/particles/Particles.h"

namespace client {
namespace {

std::string slot(int number) { return fmt::format("add_{}_btn", number); }
std::string gemIn(int slot) { return fmt::format("gem {}", slot); }

}  // namespace

GemFusionView::GemFusionView()
    : View("StonefusionView", "stonefusion.StonefusionUI", ViewType::panel) {}

void GemFusionView::initUI() {
  gem_ = {};
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("charms_btn"), Events::Fusion_Controller_FusionView_Show);
  panel().button("fusion_btn").onTap([this] { fuse(); });
  for (int i = 1; i <= FuseGems::count; ++i)
    leadsTo(panel().button(slot(i)), Events::Stonefusion_Controller_FusionPopupView_Show);
  panel().put<engine::Particles>(panel().node("fusion_btn").position() - Vec2{0, 106}, 1,
                                 ResourcesManager::getNormalEffectParticle("fire"));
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
    panel().setChild(gemIn(i), icon, 5);
  }
}
void GemFusionView::emptySlots() {
  for (int i = 1; i <= FuseGems::count; ++i) panel().setChild(gemIn(i), nullptr);
}

void GemFusionView::fuse() {
  if (!gem_) return Tips("请添加宝石");
  dispatchEvent(Events::Stonefusion_Controller_FusionProxy_upgrade, {.gem = gem_});
}

// The four fly into the furnace and the new gem shows itself; then one sees what the next press
// takes.
void GemFusionView::succeeded(GemId made) {
  constexpr double flight = 0.25;
  const Vec2 furnace = panel().node("fusion_btn").position();
  const Vec2 result = panel().node("result").position();
  fillSlots();
  for (int i = 1; i <= FuseGems::count; ++i)
    panel().child(gemIn(i))->run(
        sequence({together({jumpTo(flight, furnace, 30), scaleTo(flight, 0.3F)}), hide()}));

  const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, made.value});
  icon->setPosition(result);
  icon->setScale(0.1F);
  icon->setVisible(false);
  icon->run(
      sequence({delay(flight), show(), call([this, result] {
                  playSoundEffect("upgrade");
                  playBurst(panel(), {.effect = 11, .at = result, .covers = false});
                }),
                scaleTo(0.2, 1.4F), scaleTo(0.05, 1.2F), delay(0.4), call([this] { refresh(); })}));
  panel().setChild("made", icon, 5);
}

void GemFusionView::refresh() {
  emptySlots();
  if (DataManager::getStoneNum(gem_) >= FuseGems::count) fillSlots();
}

}  // namespace client
