#include "client/hero/HeroLevelView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Toast.h"
#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/hero/ArrowOrder.h"
#include "client/hero/HeroTexts.h"
#include "client/motion/ActionHelper.h"
#include "client/motion/ActionTable.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr Vec2 cardPlace{180, 216};
constexpr float barLength = 359, barStart = 375.5F;  // the level's mark rides on the bar
constexpr const char* buttons[] = {"update_btn", "one_update_btn"};

}  // namespace

HeroLevelView::HeroLevelView() : View("HeroUpdataView", "hero.HeroUpdataUI", ViewType::dialog) {}

void HeroLevelView::initUI() {
  order_ = arrowOrder();
  std::function<void()> back;
  if (DataManager::getFromId() == FromDailyTask::heroLevel)
    back = [] { dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_Show); };
  bindClose(panel().button("back_btn"), std::move(back));
  panel().button("lefttab_btn").onTap([this] { turnTo(Turn::left); });
  panel().button("righttab_btn").onTap([this] { turnTo(Turn::right); });
  panel().button("update_btn").onTap([this] { press(false); });
  panel().button("one_update_btn").onTap([this] { press(true); });
  for (const char* button : buttons) panel().button(button).setTouchable(false);
}

void HeroLevelView::dispose() {
  endVisit(FromDailyTask::heroLevel);
  before_.reset();
  hero_ = {};
}

void HeroLevelView::update(const HeroAdvanced& answer, Turn turn) {
  const HeroRecord* hero = DataManager::getHeroById(answer.now.userHeroId);
  if (!hero) return;
  hero_ = *hero;
  if (answer.step == AdvanceHero::Step::preview) before_.reset();  // a press that came to nothing
  copper_ = answer.copper;
  souls_ = answer.martialSouls;
  showCard(turn);
  showLevel();
  showStrength(answer.next);
  for (const char* button : buttons) panel().button(button).setTouchable(true);
  if (!before_) showCost();  // otherwise after the burst
}

void HeroLevelView::showCard(Turn turn) {
  card_ = std::make_shared<GameCard>(viewOf(hero_));
  card_->showHeroCall();
  card_->showSpecialStar();
  card_->showSpecialPower(hero_.sword());
  card_->showVerticalName();
  addFormationMark(*card_, hero_);
  card_->setPosition(cardPlace);
  panel().setChild("card", card_, 1);
  slideIn(*card_->pic(), turn);
}

void HeroLevelView::showLevel() {
  const int most = DataManager::getUserLevel();
  const float share =
      most > 0 ? std::clamp(static_cast<float>(hero_.level) / static_cast<float>(most), 0.F, 1.F)
               : 0;
  panel().progress("exp_progress_frontground").setPercent(100 * share);
  panel().text("txt_level", fmt::to_string(hero_.level));
  for (const char* mark : {"level_bg", "txt_level"}) {
    Node& node = panel().node(mark);
    node.setPosition({barStart + barLength * share, node.position().y});
  }
}

HeroLevelView::Strength HeroLevelView::strength() const {
  return {DataManager::getUserTotalPower(), hero_.physicalAttack, hero_.physicalDefense,
          hero_.life};
}

void HeroLevelView::showStrength(const HeroRecord& next) {
  UIPanel& p = panel();
  const Strength now = strength(), old = before_.value_or(now);
  const bool grows = hero_.level < HeroRecord::maxLevel;
  const auto show = [&](const std::string& value, int is, int was, int gain) {
    p.text(value + "_value", shortCount(is));
    p.text(value + "_add_value", grows ? "+" + shortCount(gain) : "");
    floatGain(p, value + "_value", is - was);
  };
  show("attack", now.attack, old.attack, next.physicalAttack);
  show("defense", now.defence, old.defence, next.physicalDefense);
  show("blood", now.life, old.life, next.life);
  floatGain(p, "sword_txt", now.total - old.total);
  p.node("sword_txt").stopActions();
  p.text("sword_txt", fmt::to_string(now.total));
  if (now.total > old.total)
    p.node("sword_txt")
        .run(ActionHelper::createDataStepOneAction(
            [&p](const std::string& text) { p.text("sword_txt", text); },
            {.from = old.total, .to = now.total, .addStep = 31}));
}

void HeroLevelView::showCost() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  panel().text("exploit_txt", shortCount(souls_) + "/" + shortCount(user.exploit));
  panel().text("copper_txt", shortCount(copper_) + "/" + shortCount(user.copper));
}

void HeroLevelView::celebrate() {
  before_.reset();
  playSoundEffect("upgrade");
  card_->pic()->run(motion("UI_icon_Action"));
  playBurst(panel(), {.effect = 5, .at = cardPlace}, [this] { showCost(); });
}

void HeroLevelView::press(bool allLevels) {
  const UserInfoRecord& user = DataManager::getUserInfo();
  if (hero_.level >= DataManager::getHeroLevelLimit(user.level))
    return Tips("英雄等级已达当前上限");
  if (user.copper < copper_) return Tips("铜币不足");
  if (user.exploit < souls_)
    return dispatchEvent(Events::Meridian_Controller_RemindView_Show,
                         {.what = Shortage::martialSouls});
  before_ = strength();
  if (allLevels) {
    dispatchEvent(Events::Hero_Controller_HeroAutoAdvance, hero_.userHeroId);
  } else {
    dispatchEvent(Events::Hero_Controller_HeroProxy_Advance,
                  {.step = AdvanceHero::Step::take, .hero = hero_.userHeroId});
  }
}

void HeroLevelView::turnTo(Turn turn) {
  before_.reset();
  const HeroRecord* next = DataManager::getHeroById(neighbour(order_, hero_.userHeroId, turn));
  if (!next) return;
  const int place = next->pos;
  dispatchEvent(Events::Hero_Controller_HeroProxy_Advance,
                {.hero = next->userHeroId, .turn = turn});
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update, place);
}

}  // namespace client
