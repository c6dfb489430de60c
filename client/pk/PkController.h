#pragma once

#include "client/events/Controller.h"
#include "client/layer/TokenShopView.h"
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
  void load();
  void showRanking();
  void showResult(const FightResultRecord& fight);
  void showPlayer(const ShowPlayerById& player);
  void showFound(const ShowPlayer& player);
  void refresh();
  void spentPrestige();
  void buyChallenge(const BuyChallenge& purchase);

  PkView ladder_;
  RankView ranking_;
  PkRewardListView rewards_;
  PkBuyChanceView purchase_;
  PkResultView victory_{PkResultView::Kind::won};
  PkResultView defeat_{PkResultView::Kind::lost};
  PkHistoryResultView bestPlace_;
  PlayerEmbattleView player_;
  TokenShopView shop_{{.shop = TokenShop::prestige,
                       .view = "ExchangeView",
                       .title = "UITitle/prestige.png",
                       .tokenIcon = "UICommon/rep_1.png",
                       .token = {ItemType::prestige},
                       .tooFewTokens = "您的声望不够",
                       .refused = "声望不足",
                       .noRefreshLeft = "刷新次数已用完",
                       .refreshesItself = true,
                       .exchanged = [this] { spentPrestige(); }}};
};

}  // namespace client
