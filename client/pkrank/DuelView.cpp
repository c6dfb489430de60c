#include "client/pkrank/DuelView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/ResultDialog.h"
#include "client/components/Toast.h"
#include "client/events/DuelRules.h"
#include "client/events/MeridianEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Enliven.h"
#include "client/motion/Frame.h"
#include "client/store/DuelArena.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr Vec2 ownPlace{190, 330}, opponentPlace{610, 330};
constexpr float fighterScale = 0.75F;
constexpr Color reached{0, 255, 0};

std::shared_ptr<Sprite> fighter(int card, Vec2 at) {
  auto picture = std::make_shared<Sprite>(ResourcesManager::getHero(card));
  picture->setPosition(at);
  picture->setScale(fighterScale);
  return picture;
}

std::string titleOf(int level, const std::string& name) {
  return fmt::format("Lv.{} {}", level, name);
}

template <class Tiers>
bool anyWaits(const Tiers& tiers) {
  return std::ranges::any_of(tiers, [](const PKRankRewardRecord& tier) { return tier.n > 0; });
}

void fight() {
  if (DataManager::getPKRankInfo().userPKRank.pkNum <= 0)
    return Tips("剩余挑战次数不足,请购买次数后再来挑战吧！！");
  dispatchEvent(Events::PKRank_Controller_PKRankSureView_Show, {.index = 1});
}

void askForAnother() {
  if (DataManager::getUserInfoGold() < otherOpponentPrice) return Tips("元宝不足！");
  dispatchEvent(Events::PKRank_Controller_PKRankProxy_refresh);
}

}  // namespace

DuelView::DuelView() : View("PKRankView", "pkrank.PKRankUI", ViewType::panel) {}

void DuelView::initUI() {
  UIPanel& p = panel();
  bindBack(p.button("back_btn"));
  p.button("fight_btn").onTap(fight);
  p.button("refresh_btn").onTap(askForAnother);
  leadsTo(p.button("buy_btn"), Events::PKRank_Controller_PKRankBuyTimeView_Show);
  leadsTo(p.button("receive_btn"), Events::PKRank_Controller_PKRankAwardView_Show);
  leadsTo(p.button("challengeRecord_btn"), Events::PKRank_Controller_PKRankHistoryView_Show);
  leadsTo(p.button("pointsRanking_btn"), Events::PKRank_Controller_PKRankRankingView_Show);
  p.button("meridian_btn").onTap([hero = DataManager::getFirstFightHeroId()] {
    if (hero) dispatchEvent(Events::Meridian_Controller_MeridianView_Show, hero);
  });
  showHimself();
  showWhetherSomebodyIsThere(false);
}

void DuelView::showHimself() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  panel().text("player_name_txt", titleOf(user.level, user.username));
  panel().text("player_strength_txt", fmt::format("战力 {}", DataManager::getUserTotalPower()));
  if (const HeroRecord* strongest = DataManager::getHighestPowerHero())
    panel().setChild("player", fighter(strongest->row().cardId, ownPlace), 1);
}

void DuelView::update() {
  showHimself();
  showGoals();
  panel().node("tip").setVisible(anyWaits(DataManager::getPKRankInfo().rewardList));
  panel().text("soulpower_txt", std::to_string(DataManager::getSoulNum()));
  updateForBuyTime();
  showOpponent();
}

void DuelView::showGoals() {
  const UserPKRankRecord& duels = DataManager::getPKRankInfo().userPKRank;
  for (const DuelGoal& goal : duelGoals) {
    const bool inAll = &goal == &duelGoals.back();  // the others ask for a streak
    const int wins = inAll ? duels.totalWin : duels.winCount;
    const bool done = duels.maxWinCount >= goal.wins || (inAll && wins >= goal.wins);
    const std::string label = fmt::format("process_{}", goal.wins);
    panel().text(label, fmt::format("{}/{}", done ? goal.wins : wins, goal.wins));
    panel().textColor(label, done ? reached : white);
  }
}

void DuelView::showWhetherSomebodyIsThere(bool there) {
  UIPanel& p = panel();
  for (const char* name : {"enemy_bg", "enemy_name_txt", "enemy_strength", "enemy_strength_txt",
                           "buy_btn", "plus", "fights_txt"})
    p.node(name).setVisible(there);
  p.node("nobody").setVisible(!there);
  p.button("fight_btn").setEnabled(there);
}

void DuelView::showOpponent() {
  UIPanel& p = panel();
  const auto& opponents = DataManager::getPKRankInfo().playerList;
  p.setChild("enemy", nullptr);
  showWhetherSomebodyIsThere(!opponents.empty());
  if (opponents.empty()) return;
  // From now on they stay, also when nobody is left.
  for (const char* name : {"refresh_btn", "price", "price_txt"}) p.node(name).setVisible(true);
  const PKRankOpponentRecord& opponent = opponents.front();
  p.text("enemy_name_txt", titleOf(opponent.level, opponent.userName));
  p.text("enemy_strength_txt", fmt::format("战力 {}", opponent.strength));
  const auto picture = fighter(opponent.userImgId, opponentPlace);
  picture->setFlippedX(true);  // they face each other
  p.setChild("enemy", picture, 1);
}

// Faces roll by until the new opponent drops in. Nothing can be touched meanwhile.
void DuelView::updateForRefresh() {
  constexpr int roll = 20;  // the effect
  constexpr Vec2 above{0, 250}, rollPlace{-30, -50};
  panel().text("soulpower_txt", std::to_string(DataManager::getSoulNum()));
  showOpponent();
  const auto picture = panel().child("enemy");
  if (!picture) return;
  const Action drop = motion("UI_PKRankView_Action");
  coverFor(panel(), 20 * frame + drop.duration());
  enliven(panel(), roll, opponentPlace + rollPlace, 2);
  panel().run(sequence({delay(25 * frame), call([this] { calm(panel(), roll); })}));
  picture->setPosition(opponentPlace + above);
  picture->run(sequence({hide(), delay(25 * frame), show()}));
  picture->run(sequence({delay(20 * frame), drop}));
}

void DuelView::updateForBuyTime() {
  panel().text("fights_txt",
               fmt::format("剩余 {} 次", DataManager::getPKRankInfo().userPKRank.pkNum));
}

void DuelView::refreshCurrency() {
  panel().text("soulpower_txt", std::to_string(DataManager::getSoulNum()));
  panel().node("tip").setVisible(anyWaits(DataManager::getPKRankRewardInfo()));
}

}  // namespace client
