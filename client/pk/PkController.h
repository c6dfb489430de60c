#pragma once

#include "client/events/Controller.h"
#include "client/pk/LadderDialogs.h"
#include "client/pk/LadderResults.h"
#include "client/pk/PkView.h"
#include "client/pk/PlayerEmbattleView.h"

namespace client {

class PkController : public Controller {
 public:
  void initListeners() override;

 private:
  void showLadder();
  void showRanking();
  void showResult(const FightResultRecord& fight);
  void showPlayer(const ShowPlayerById& player);
  void showFound(const ShowPlayer& player);
  void refresh();
  void buyChallenge(const BuyChallenge& purchase);

  PkView ladder_;
  RankView ranking_;
  PkRewardListView rewards_;
  PkBuyChanceView purchase_;
  PkResultView victory_{PkResultView::Kind::won};
  PkResultView defeat_{PkResultView::Kind::lost};
  PkHistoryResultView bestPlace_;
  PlayerEmbattleView player_;
};

}  // namespace client
