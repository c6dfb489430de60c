#pragma once

#include "client/events/Controller.h"
#include "client/events/PKRankRequests.h"
#include "client/layer/SureView.h"
#include "client/pkrank/DuelDialogs.h"
#include "client/pkrank/DuelResults.h"
#include "client/pkrank/DuelView.h"

namespace client {

class DuelController : public Controller {
 public:
  void initListeners() override;

 private:
  void showArena();
  void entered(int code);
  void showResult(const FightResultRecord& fight);
  void confirm(const ConfirmDuel& duel);
  void refresh();
  void buy(const BuyDuels& purchase);
  void showRewards();
  void claim(const ClaimDuelGift& gift);
  void showGains();
  void showHistory();
  void showRanking();

  DuelView arena_;
  SureView question_;
  DuelWonView victory_;
  DuelLostView defeat_;
  BuyDuelsView purchase_;
  DuelRewardsView rewards_;
  DuelGiftView gift_;
  DuelHistoryView history_;
  StreakRankingView ranking_;
};

}  // namespace client
