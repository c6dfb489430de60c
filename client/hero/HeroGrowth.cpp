#include "client/hero/HeroGrowth.h"

#include "client/components/Growing.h"
#include "client/components/Toast.h"
#include "client/events/UserEvents.h"
#include "client/store/PlayerState.h"

namespace client {

void HeroGrowth::initListeners() {
  addEventListener(Events::Hero_Controller_HeroUpdataView_Show, &HeroGrowth::showLevel);
  addEventListener(Events::Hero_Controller_HeroProxy_Advance, &HeroGrowth::advance);
  addEventListener(Events::Hero_Controller_HeroAutoAdvance, &HeroGrowth::autoAdvance);
  opens(Events::Hero_Controller_HeroUpgradeView_Show, quality_);
  addEventListener(Events::Hero_Controller_HeroProxy_Upgrade, &HeroGrowth::upgrade);
  opens(Events::Hero_Controller_HeroNodeInfoView_Show, darkNode_);
  opens(Events::Hero_Controller_HeroNodeDetailView_Show, litNode_);
  opens(Events::Hero_Controller_HeroNodeMaterialView_Show, dropPlaces_);
  opens(Events::Hero_Controller_QuikLightShow, quickLight_);
  opens(Events::Hero_Controller_NeedNotice, souls_);
  addEventListener(Events::Hero_Controller_HeroProxy_LightNode, &HeroGrowth::light);
  // The answer that a cut line has kept back may have changed whoever is shown.
  refreshes(Events::Data_Ready, quality_, &HeroQualityView::renew);
  addEventListener(Events::Data_Ready, &HeroGrowth::loggedIn);
}

void HeroGrowth::loggedIn() {
  darkNode_.Close();  // it may be lit by now
  quickLight_.Close();
  if (level_.isShow()) advance({.hero = level_.hero()});
}

void HeroGrowth::showLevel(const WireId& hero) {
  level_.Show();
  level_.await(hero);
  advance({.hero = hero});
}

void HeroGrowth::advance(const AdvanceHero& ask) {
  sendReq(Requests::HeroProxy_advance, ask,
          [this, turn = ask.turn](const HeroAdvanced& answer) {
            if (answer.code == HeroAdvanced::tooFewSouls) return Tips("武魂数量不足");
            if (answer.code != DATA_SUCC) return;
            if (answer.step == AdvanceHero::Step::take) return levelGained(answer);
            if (level_.isShow()) level_.update(answer, turn);
          },
          {.onEnd = [](Outcome outcome) {
            if (outcome != Outcome::answered) endVisit(FromDailyTask::heroLevel);
          }});
}

void HeroGrowth::autoAdvance(const WireId& hero) {
  sendReq(Requests::HeroProxy_autoAdvance, {hero}, [this](HeroAdvanced answer) {
    answer.step = AdvanceHero::Step::take;  // not every server says so
    if (answer.code == DATA_SUCC) levelGained(answer);
  });
}

void HeroGrowth::levelGained(const HeroAdvanced& answer) {
  constexpr Vec2 aboveTheValues{620, 402};  // which the player wants to see rise
  Tips("升级成功！", {.from = aboveTheValues});
  if (level_.isShow()) {
    level_.update(answer);
    level_.celebrate();
  }
  changed_(answer.now.userHeroId);
}

void HeroGrowth::light(const LightNode& ask) {
  sendReq(Requests::HeroProxy_lightNode, ask, [this, node = ask.node](const NodeLit& answer) {
    if (!answer.hero.userHeroId) return;
    Tips("点亮成功");
    darkNode_.Close();
    quickLight_.Close();
    if (quality_.isShow()) {
      quality_.showGains(node);
      quality_.update(answer.hero.userHeroId);
    }
    changed_(answer.hero.userHeroId);
  });
}

void HeroGrowth::upgrade(const WireId& hero) {
  sendReq(Requests::HeroProxy_upgrade, {hero}, [this](const HeroRaised& answer) {
    if (!answer.hero.userHeroId) return;
    Tips("进阶成功");
    if (quality_.isShow()) quality_.celebrate();
    changed_(answer.hero.userHeroId);
  });
}

}  // namespace client
