#include "client/pkrank/DuelResults.h"

#include <fmt/format.h>

#include "client/components/ResultDialog.h"
#include "client/core/Sound.h"
#include "client/events/DuelRules.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/FightEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// Of the goals that this duel has reached, the one that is told. A gift is there once a day.
const DuelGoal* goalReached(const FightResultRecord& fight) {
  constexpr std::string_view stillToCome = "0";
  const auto& [three, five, eight] = duelGoals;
  const int streak = fight.userPKRank ? fight.userPKRank->winCount : 0;
  if (streak == five.wins && fight.isAward5 == stillToCome) return &five;
  if (streak == three.wins && fight.isAward3 == stillToCome) return &three;
  const int total = DataManager::getPKRankInfo().userPKRank.totalWin;
  if (total == eight.wins && fight.isAward8 == stillToCome) return &eight;
  return nullptr;
}

}  // namespace

DuelWonView::DuelWonView()
    : View("BattlePKRankWinView", "pkrank.BattlePKRankWinUI", ViewType::dialog) {}

void DuelWonView::update(const FightResultRecord& fight) {
  UIPanel& p = panel();
  const bool isDuel = fight.type != FightKind::expeditionFight;
  for (const char* name : {"board", "get_energy", "energy_txt", "tips2"})
    p.node(name).setVisible(isDuel);
  if (!isDuel) {
    Node& hint = p.node("fightResult_desc");
    hint.setPosition({hint.position().x, p.node("tips2").position().y});
  }
  p.text("energy_txt", std::to_string(soulPowerOfVictory));
  const DuelGoal* goal = isDuel ? goalReached(fight) : nullptr;
  if (goal) {
    const auto gift = giftOf(*goal);
    p.text("tips2", fmt::format("本次完成了{}，可以领取额外{}点魂力奖励", goal->reached,
                                gift.empty() ? 0 : gift.front().count));
  }
  leaveByTouch(p, [this, isDuel] {
    Close();
    if (!isDuel) dispatchEvent(Events::Expedition_Controller_ExpeditionView_Show);
    dispatchEvent(Events::Fight_Controller_FightView_Close);
  });
}

DuelLostView::DuelLostView()
    : View("BattlePKRankFailView", "pkrank.BattlePKRankFailUI", ViewType::dialog) {}

void DuelLostView::update(const FightResultRecord& fight) {
  const bool isDraw = fight.result == FightOutcome::draw;
  if (isDraw) playSoundEffect("fight_draw");
  if (fight.result == FightOutcome::defenderWon) playSoundEffect("fight_failed");
  for (const char* name : {"draw", "draw_bg"}) panel().node(name).setVisible(isDraw);
  for (const char* name : {"faile", "faile_bg"}) panel().node(name).setVisible(!isDraw);
  leaveByTouch(panel(), [this, kind = fight.type] {
    Close();
    dispatchEvent(Events::Fight_Controller_FightView_Close);
    if (kind == FightKind::expeditionFight)
      dispatchEvent(Events::Expedition_Controller_ExpeditionView_Show);
  });
}

}  // namespace client
