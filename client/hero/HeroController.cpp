#include "client/hero/HeroController.h"

#include "client/components/Toast.h"
#include "client/events/ShowReward.h"
#include "client/events/UserEvents.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {

void HeroController::initListeners() {
  opens(Events::Hero_Controller_HeroListView_Show, list_);
  refreshes(Events::Hero_Controller_HeroListRefresh, list_);
  opens(Events::Hero_Controller_HeroInfoView_Show, info_);
  opens(Events::Hero_Controller_HeroSell_Show, sell_);
  // After a lost connection the player holds everything anew.
  refreshes(Events::Data_Ready, list_);
  refreshes(Events::Data_Ready, info_, &HeroInfoView::renew);
  refreshes(Events::Hero_Controller_HeroEmbattleView_Update, info_, &HeroInfoView::renew);
  refreshes(Events::Data_Ready, sell_);
  addEventListener(Events::Hero_Controller_HeroProxy_Sell, &HeroController::dismantle);
  formation_.initListeners();
  growth_.initListeners();
}

void HeroController::refresh(const WireId& id) {
  const HeroRecord* hero = DataManager::getHeroById(id);
  if (!hero) return;
  const int place = hero->pos;
  if (list_.isShow()) list_.update();
  if (info_.isShow()) info_.updateInfo(id);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update, place);
}

void HeroController::dismantle(const DismantleHeroes& ask) {
  sendReq(Requests::HeroProxy_sell, ask, [this](const std::optional<Drop>& drop) {
    if (!drop) return;
    if (sell_.isShow()) sell_.update();
    if (list_.isShow()) list_.update();
    Tips("武将分解成功！");
    showReward(*drop);
  });
}

}  // namespace client
