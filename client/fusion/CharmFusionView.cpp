#include "client/fusion/CharmFusionView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Covers.h"
#include "client/core/GemTexts.h"
#include "client/core/Sound.h"
#include "client/events/FusionEvents.h"
#include "client/motion/ActionSprite.h"
#include "client/store/Bag.h"
#include "client/tables/ResourcesManager.h"
#include "engine/particles/Particles.h"

namespace client {
namespace {

constexpr int sparks = 11, burst = 15;  // effects
constexpr Color enough{150, 230, 60}, tooFew{255, 110, 90};

MotionOptions to(Vec2 place) { return {.values = {{"x", place.x}, {"y", place.y}}}; }

std::string gemName(int number) { return fmt::format("gem {}", number); }
std::string frameName(int number) { return fmt::format("icon_frame{}_btn", number); }

}  // namespace

CharmFusionView::CharmFusionView() : View("FusionView", "fusion.FusionUI", ViewType::panel) {}

void CharmFusionView::initUI() {
  gem_ = nullptr;
  charm_ = addsCharms_ = false;
  bindBack(panel().button("back_btn"));
  for (int i = 1; i <= FuseGems::count; ++i)
    leadsTo(panel().button(frameName(i)), Events::Fusion_Controller_FusionPopupView_Show);
  int kind = 0;
  for (const char* button : {"stone_att_btn", "stone_def_btn", "stone_hp_btn"})
    panel().button(button).onTap([this, of = ++kind] { chooseKind(of); });
  panel().button("protect_frame_btn").onTap([this] {
    if (charm_) letAddCharms(false);
    placeCharm(!charm_);
  });
  panel().button("chose_no_btn").onTap([this] {
    letAddCharms(!addsCharms_);
    placeCharm(addsCharms_);
  });
  panel().button("combine_btn").onTap([this] { fuse(); });
  const auto charm =
      std::make_shared<ToolIcon>(ItemRef{ItemType::material, KnownItem::protectCharm});
  charm->setPosition(panel().node("protect_frame_btn").position());
  panel().setChild("charm", charm, 2);
  panel().put<engine::Particles>(panel().node("stone_frame").position() - Vec2{0, 24}, 1,
                                 ResourcesManager::getNormalEffectParticle("fire"));
}

void CharmFusionView::update() {
  panel().text("pronum", fmt::format("保护符数量：{}", DataManager::getProtectNum()));
  end();
}

void CharmFusionView::renew() {
  const auto* gem = gem_;
  const bool charm = charm_;
  update();
  if (gem && DataManager::getStoneNum(gem->stoneId) >= FuseGems::count) addStone(gem->stoneId);
  placeCharm(charm);
}

// --- The gem

void CharmFusionView::clearGem() {
  gem_ = nullptr;
  for (int i = 1; i <= FuseGems::count; ++i) panel().setChild(gemName(i), nullptr);
  panel().setChild("made", nullptr);
  panel().node("question").setVisible(false);
  for (const char* line : {"stone_name", "propety", "percent"})
    panel().node(line).setVisible(false);
  placeCharm(addsCharms_);
  showHopes(false);
}

// The lowest of which there are enough, as long as it is not too good for that.
void CharmFusionView::chooseKind(int stoneType) {
  constexpr int precious = 5;
  auto gems = DataManager::getStoneList(stoneType);
  std::ranges::stable_sort(
      gems, {}, [](const StoneRecord& gem) { return std::pair(gem.row->color, gem.row->level); });
  const auto found = std::ranges::find_if(gems, [](const StoneRecord& gem) {
    return gem.num >= FuseGems::count && gem.row->color < precious;
  });
  if (found != gems.end()) return addStone(found->row->stoneId);
  clearGem();
  Tips("该类型宝石不足");
}

void CharmFusionView::addStone(const GemId& gem) {
  const bool charm = charm_;
  clearGem();
  gem_ = DataManager::getStoneById(gem);
  if (!gem_) return;
  for (int i = 1; i <= FuseGems::count; ++i) {
    const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, gem.value});
    icon->setPosition(panel().node(frameName(i)).position());
    icon->setPassesLookOn(true);
    panel().setChild(gemName(i), icon, 5);
  }
  panel().node("question").setVisible(true);
  panel().node("question").setOpacity(255);
  panel().text("probability", fmt::format("{:g}%", gem_->succeedMax / 100.0));
  showHopes(true);
  placeCharm(charm);
}

void CharmFusionView::showHopes(bool shown) {
  constexpr int even = 5000;
  const bool high = gem_ && gem_->succeedMax >= even;
  panel().node("probability").setVisible(shown);
  panel().node("com_high").setVisible(shown && high);
  panel().node("com_low").setVisible(shown && !high);
  if (!shown) panel().node("detai_fail").setVisible(false);
}

// --- The charms

void CharmFusionView::placeCharm(bool placed) {
  charm_ = placed;
  panel().child("charm")->setVisible(placed);
  showGuard();
}

void CharmFusionView::letAddCharms(bool lets) {
  addsCharms_ = lets;
  panel().node("chose_yes").setVisible(lets);
}

bool CharmFusionView::isGuarded() const {
  const int held = DataManager::getProtectNum();
  return gem_ && charm_ && held > 0 && held >= gem_->protectNum;
}

void CharmFusionView::showGuard() {
  panel().node("material_num").setVisible(gem_ != nullptr);
  panel().node("detai_fail").setVisible(gem_ && !isGuarded());
  if (!gem_) return;
  const int placed = charm_ ? std::min(DataManager::getProtectNum(), gem_->protectNum) : 0;
  panel().text("material_num", fmt::format("{}/{}", placed, gem_->protectNum));
  panel().textColor("material_num", charm_ && placed >= gem_->protectNum ? enough : tooFew);
}

// --- The fusion

void CharmFusionView::fuse() {
  if (!gem_) return Tips("请添加宝石");
  dispatchEvent(Events::Fusion_Controller_FusionProxy_upgrade,
                {.gem = gem_->stoneId, .addsCharms = addsCharms_, .guarded = isGuarded()});
}

// Nobody taps while it is decided: the gems meet in the middle, and one comes of them, or they go
// home.
void CharmFusionView::fused(const FuseGems& ask, const GemsFused& answer) {
  panel().text("pronum", fmt::format("保护符数量：{}", DataManager::getProtectNum()));
  gem_ = nullptr;
  charm_ = addsCharms_;
  panel().child("charm")->setVisible(charm_);
  panel().node("material_num").setVisible(false);
  if (answer.result == GemsFused::Result::unknown) return clearGem();
  const auto stage = std::make_shared<Layer>();
  coverTouches(*stage);
  panel().setChild("stage", stage, 20);
  gather(*stage);
  if (answer.result == GemsFused::Result::succeeded) {
    succeeded(ask.gem);
  } else {
    failed(*stage, ask.guarded);
  }
}

void CharmFusionView::gather(Node& stage) {
  const auto play = [&](int effect, Vec2 at, double wait) {
    ActionSprite light(effect, EffectTable::ui);
    light.getSprite()->setPosition(at);
    stage.addChild(light.getSprite());
    light.run(wait);
  };
  panel().node("question").run(motion("UI_Question_Action"));
  play(burst, screenCenter, 41.0 / 30);
  for (int i = 1; i <= FuseGems::count; ++i) {
    play(sparks, panel().node(frameName(i)).position(), 0);
    panel().child(gemName(i))->run(motion("UI_FourStoneMove_Action", to(screenCenter)));
  }
}

void CharmFusionView::succeeded(GemId fused) {
  const auto* old = DataManager::getStoneById(fused);
  const auto* made = old ? DataManager::getStoneById(old->upgradeId) : nullptr;
  if (!made) return end();
  const auto icon = std::make_shared<ToolIcon>(ItemRef{ItemType::gem, made->stoneId.value});
  icon->setPassesLookOn(true);
  icon->setOpacity(0);
  icon->setScale(0.1F);
  icon->setPosition(panel().node("stone_frame").position());
  panel().setChild("made", icon, 5);

  panel().text("stone_name", made->name);
  panel().text("propety", gemGain(*made));
  panel().text("percent", gemShare(*made));
  for (const char* line : {"stone_name", "propety", "percent"}) {
    Node& text = panel().node(line);
    text.setVisible(true);
    text.setScale(0.01F);
    text.run(motion("UI_NewStoneProperty_Action"));
  }
  icon->run(sequence({motion("UI_NewStoneMove_Action"), call([this] {
                        playSoundEffect("upgrade");
                        showHopes(false);
                        panel().setChild("stage", nullptr);
                      })}));
}

// Those that are left go home. The player's next touch clears the table.
void CharmFusionView::failed(Node& stage, bool guarded) {
  constexpr const char* ways[] = {"UI_ThreeStoneAMove_Action", "UI_ThreeStoneBMove_Action",
                                  "UI_ThreeStoneCMove_Action", "UI_ThreeStoneDMove_Action"};
  for (int i = 1; i <= (guarded ? FuseGems::count : FuseGems::count - 1); ++i) {
    const Vec2 home = panel().node(frameName(i)).position();
    panel().child(gemName(i))->run(motion(ways[i - 1], to(home)));
  }
  const auto notice = stage.put<Sprite>(screenCenter, 1, "UICommon/tips_main_bg.png");
  notice->put<StrokeLabel>(notice->middle(), 1, "合成失败",
                           TextOptions{.size = 24, .align = Align::center});
  notice->setScale(0.01F);
  notice->run(sequence({motion("UI_MergeStoneFailNotice_Action"), call([this, &stage] {
                          showHopes(false);
                          uncoverTouches(stage);
                          stage.setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
                                            if (touch.phase == engine::TouchPhase::ended) end();
                                            return true;
                                          }});
                        })}));
}

void CharmFusionView::end() {
  clearGem();
  panel().setChild("stage", nullptr);
}

}  // namespace client
