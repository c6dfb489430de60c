#pragma once

#include "client/events/Controller.h"
#include "client/events/ThousandRankRequests.h"
#include "client/layer/TokenShopView.h"
#include "client/thousandrank/PointsDialogs.h"
#include "client/thousandrank/PointsView.h"

namespace client {

class PointsController : public Controller {
 public:
  void initListeners() override;

 private:
  void show(const ShowPointsMode& ask);
  void search(const ShowPointsMode& ask);
  void leaveQueue();
  void takeFight();
  void enterAgain();
  void showPacks();
  void claim(const ClaimPack& pack);
  void showTeam();
  void move(const MoveInTeam& move);

  PointsView mode_;
  PointsRulesView rules_;
  PointsPacksView packs_;
  PackContentsView contents_;
  TokenShopView shop_{{.shop = TokenShop::honour,
                       .view = "ThousandExchangeView",
                       .title = "UITitle/honour.png",
                       .tokenIcon = "UICommon/honour.png",
                       .token = {ItemType::honour},
                       .refused = "您的荣誉不够"}};
};

}  // namespace client
