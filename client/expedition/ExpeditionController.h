#pragma once

#include "client/events/Controller.h"
#include "client/events/ExpeditionRequests.h"
#include "client/expedition/EnemyTeamView.h"
#include "client/expedition/ExpeditionDialogs.h"
#include "client/expedition/ExpeditionTeamView.h"
#include "client/expedition/ExpeditionView.h"
#include "client/layer/TokenShopView.h"

namespace client {

// Owns the screens of the expedition. After each fight its map is asked for anew: only so the
// heroes' wounds and the march's progress get here.
class ExpeditionController : public Controller {
 public:
  void initListeners() override;

 private:
  void enter();
  void showEnemy(const ShowCamp& camp);
  void claim(const ShowCamp& camp);
  void move(const MoveInExpedition& move);
  void startAgain();

  ExpeditionView map_;
  ExpeditionRulesView rules_;
  CampBoxView box_;
  EnemyTeamView enemy_;
  ExpeditionTeamView team_;
  TokenShopView shop_{{.shop = TokenShop::expedition,
                       .view = "ExchangeAwardView",
                       .title = "UITitle/jade.png",
                       .tokenIcon = "UICommon/longlin.png",
                       .token = {ItemType::jade},
                       .tooFewTokens = "您的玄玉不足",
                       .refused = "您的玄玉不足"}};
};

}  // namespace client
