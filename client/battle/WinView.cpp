#include "client/battle/WinView.h"

#include <fmt/format.h>

#include "client/battle/RememberStage.h"
#include "client/components/ResultDialog.h"
#include "client/components/WonThings.h"
#include "client/core/Config.h"
#include "client/core/LevelProgress.h"
#include "client/core/NewLevel.h"
#include "client/core/Sound.h"
#include "client/events/BattleEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/events/WarnEvents.h"
#include "client/motion/Enliven.h"
#include "client/motion/Frame.h"
#include "client/store/Campaign.h"
#include "client/store/Equipment.h"
#include "client/store/Fights.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int fireflies = 29, starGlow = 19, levelBurst = 22;
constexpr Vec2 fireflyPlace{400, 381};
constexpr int starZ = 5, burstZ = 30;

// Where the stars stand, by how many there are.
std::vector<Vec2> starPlaces(int stars) {
  switch (stars) {
    case 1:
      return {{400, 370}};
    case 2:
      return {{378, 370}, {441, 370}};
    case 3:
      return {{350, 370}, {400, 370}, {450, 370}};
    default:
      return {};
  }
}

}  // namespace

WinView::WinView() : View("BattleResultWinView", "battle.BattleResultWinUI", ViewType::dialog) {}

void WinView::initUI() {
  leaveByTouch(panel(), [this] { leave(); });
}

void WinView::update(const FightResultRecord& fight) {
  playSoundEffect("fight_succ");
  result_ = fight;
  remember();
  showRewards();
  open();
}

void WinView::remember() const {
  if (result_.type == FightKind::resourceFight || result_.type == FightKind::thousandFight) return;
  const auto* wave = DataManager::getForcesById(result_.forcesId);
  if (!wave || (wave->forcesType != SceneType::normal && wave->forcesType != SceneType::elite))
    return;
  const auto& newest =
      wave->forcesType == SceneType::elite ? result_.maxEliteForcesId : result_.maxForcesId;
  const bool goesOn = result_.firstPass() && !wave->isSceneLast;
  rememberStage(wave->sceneId, goesOn ? newest.value_or(wave->groupId) : wave->groupId);
}

void WinView::showRewards() {
  const Drop drop = result_.dropList.value_or(Drop());
  panel().text("txt_silver_add", std::to_string(drop.copper));
  panel().text("txt_exp_add", std::to_string(drop.exp));
  panel().text("txt_soul_add", std::to_string(drop.martialSouls));
  panel().text("txt_mingwen_add", drop.pills > 0 ? std::to_string(drop.pills) : " ");
  panel().node("mingwen").setVisible(drop.pills > 0);
  panel().text("txt_level", fmt::format("Lv.{}", DataManager::getUserLevel()));
  // Dungeons are fought for money, and for nothing else.
  const bool forMoney = result_.type == FightKind::resourceFight;
  auto things = forMoney ? wonThings(itemsOf(drop))
                         : wonThings(drop.heroes, drop.pieces, drop.tools, drop.gems);
  panel().node("txt_no_drops").setVisible(things.empty());
  showThings(panel(), std::move(things), ThingNames::hidden);
}

// --- The opening. All of it runs on the panel and ends with it.

void WinView::open() {
  panel().setPassesLookOn(true);
  panel().run(fadeIn(4 * frame));
  Node& title = panel().node("title");
  title.setScale(2);
  title.run(sequence({delay(5 * frame), scaleTo(2 * frame, 1), scaleTo(3 * frame, {1.2F, 1}),
                      scaleTo(3 * frame, {0.9F, 1}), scaleTo(3 * frame, 1)}));
  panel().run(sequence(
      {delay(5 * frame), call([this] { enliven(panel(), fireflies, fireflyPlace, burstZ); })}));

  double end = 90 * frame;
  if (result_.type == FightKind::battleFight && result_.passStar > 0) {
    const double filled = fillBar(addStars());
    if (hasGainedLevel()) end = playOnce(panel(), levelBurst, screenCenter, burstZ, filled);
  }
  coverFor(panel(), end);
}

double WinView::addStars() {
  double at = 20 * frame;
  std::vector<std::shared_ptr<Sprite>> stars;
  for (const Vec2 place : starPlaces(result_.passStar)) {
    stars.push_back(panel().put<Sprite>(place, starZ, "UIFightResult/light_star.png"));
    stars.back()->setScale(0);
    stars.back()->run(sequence({delay(at), motion("UI_resultWinStar_Action")}));
    at += 10 * frame;
  }
  const double end = at - 10 * frame + motion("UI_resultWinStar_Action").duration();
  panel().run(sequence({delay(end), call([stars] {
                          for (const auto& star : stars)
                            enliven(*star, starGlow, star->middle(), -1);
                        })}));
  return end;
}

double WinView::fillBar(double from) {
  const UserInfoRecord& user = DataManager::getUserInfo();
  const double percent = levelProgress(user.exp, user.level);
  const double pause = from + 5 * frame, seconds = percent / 100;
  panel()
      .progress("exp_progress_frontground")
      .run(sequence({delay(pause), progress(seconds, 0, static_cast<float>(percent))}));
  return pause + seconds;
}

// --- The way out

void WinView::leave() {
  const bool campaign = result_.type == FightKind::battleFight;
  if (Config::isOpenUserGuide) askForGuide();
  Close();
  dispatchEvent(Events::Fight_Controller_FightView_Close, {.campaign = campaign});
  remindOfBags();
  if (campaign) return dispatchEvent(Events::Battle_Controller_SceneView_throughScene);
  if (result_.type == FightKind::resourceFight)
    dispatchEvent(Events::ResourcePass_Controller_PassMapView_FreshPassMap);
}

void WinView::askForGuide() const {
  constexpr WaveId firstWave(101);
  constexpr int secondFightGuide = 2;
  if (hasGainedLevel()) checkGuide();
  if (result_.forcesId == firstWave)
    dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = secondFightGuide});
}

void WinView::remindOfBags() const {
  if (DataManager::isReachHeroBagLimit())
    return dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  if (DataManager::isReachEquipBagLimit())
    dispatchEvent(Events::Warn_Controller_EquipBagReminder_Show);
}

}  // namespace client
