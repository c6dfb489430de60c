#include "client/pkrank/DuelController.h"

#include "client/components/Toast.h"
#include "client/events/DuelRules.h"
#include "client/events/FightEvents.h"
#include "client/events/HeroEvents.h"
#include "client/layer/TellResult.h"
#include "client/store/DuelArena.h"
#include "client/store/Fights.h"

namespace client {

void DuelController::initListeners() {
  addEventListener(Events::PKRank_Controller_PKRankView_Show, &DuelController::showArena);
  addEventListener(Events::PKRank_Controller_PKRankFightResult_Show, &DuelController::showResult);
  addEventListener(Events::PKRank_Controller_PKRankSureView_Show, &DuelController::confirm);
  addEventListener(Events::PKRank_Controller_PKRankProxy_refresh, &DuelController::refresh);
  opens(Events::PKRank_Controller_PKRankBuyTimeView_Show, purchase_);
  addEventListener(Events::PKRank_Controller_PKRankBuyTimeView_BuyTime, &DuelController::buy);
  addEventListener(Events::PKRank_Controller_PKRankAwardView_Show, &DuelController::showRewards);
  addEventListener(Events::PKRank_Controller_PKRankAwardShowView_Show, &DuelController::claim);
  addEventListener(Events::PKRank_Controller_PKRankView_RefreshData, &DuelController::showGains);
  addEventListener(Events::PKRank_Controller_PKRankHistoryView_Show, &DuelController::showHistory);
  addEventListener(Events::PKRank_Controller_PKRankRankingView_Show, &DuelController::showRanking);
  keepsCurrent(arena_, &DuelController::showArena);
  keepsCurrent(history_, &DuelController::showHistory);
  keepsCurrent(ranking_, &DuelController::showRanking);
  refreshes(Events::Hero_Controller_HeroEmbattleView_Update, arena_);
}

void DuelController::showArena() {
  arena_.Show();
  sendReq(Requests::PKRankProxy_enter, {}, [this](int code) {
    if (code == DuelCode::nobodyLeft) Tips("你已经独孤求败，没有对手了！！");
    entered(code);
  });
}

// The dialogs above it show what may have changed, too: a price, gifts.
void DuelController::entered(int code) {
  if (code != DATA_SUCC && code != DuelCode::nobodyLeft) return;
  if (arena_.isShow()) arena_.update();
  if (purchase_.isShow()) purchase_.update();
  if (rewards_.isShow()) showRewards();
}

// Who has won meets the next one. After a fight of the expedition only the store changes.
void DuelController::showResult(const FightResultRecord& fight) {
  tellResult(fight, victory_, defeat_);
  sendReq(Requests::PKRankProxy_enter, {}, [this](int code) { entered(code); });
}

void DuelController::confirm(const ConfirmDuel& duel) {
  question_.Show();
  question_.update({.tips = "确定挑战对手？", .callbackFunc = [index = duel.index] {
                      const auto& opponents = DataManager::getPKRankInfo().playerList;
                      if (index < 1 || index > std::ssize(opponents)) return;
                      const WireId opponent =
                          opponents[static_cast<std::size_t>(index) - 1].playerId;
                      dispatchEvent(Events::Fight_Controller_FightView_Show,
                                    {.targetType = FightKind::PKRankFight, .targets = {opponent}});
                    }});
}

void DuelController::refresh() {
  sendReq(Requests::PKRankProxy_refresh, {}, [this](int code) {
    if (code != DATA_SUCC) return;
    Tips("刷新对手成功");
    if (arena_.isShow()) arena_.updateForRefresh();
  });
}

void DuelController::buy(const BuyDuels& purchase) {
  sendReq(Requests::PKRankProxy_buyTime, purchase, [this](int code) {
    if (code != DATA_SUCC) return Tips("购买次数失败！！");
    Tips("购买次数成功！！");
    purchase_.Close();
    if (arena_.isShow()) arena_.updateForBuyTime();
  });
}

void DuelController::showRewards() {
  DataManager::savePKRankRewardInfo();
  rewards_.Show();
  rewards_.update();
}

void DuelController::claim(const ClaimDuelGift& gift) {
  sendReq(Requests::PKRankProxy_getGift, gift, [this, gift](int code) {
    if (code != DATA_SUCC) return;
    gift_.Show();
    gift_.update(gift.giftList);
    if (rewards_.isShow()) rewards_.update();
    if (arena_.isShow()) arena_.refreshCurrency();
  });
}

void DuelController::showGains() {
  if (arena_.isShow()) return arena_.refreshCurrency();
  showArena();
}

void DuelController::showHistory() {
  history_.Show();
  sendReq(Requests::PKRankProxy_pkRecord, {}, [this](int code) {
    if (code == DATA_SUCC && history_.isShow()) history_.update();
  });
}

void DuelController::showRanking() {
  ranking_.Show();
  sendReq(Requests::PKRankProxy_scoreRank, {}, [this](const std::optional<OwnStreak>& own) {
    if (own && ranking_.isShow()) ranking_.update(*own);
  });
}

}  // namespace client
