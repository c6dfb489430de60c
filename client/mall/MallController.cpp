#include "client/mall/MallController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/MallRequests.h"
#include "client/events/UserEvents.h"
#include "client/events/VipRequests.h"
#include "client/store/Shop.h"

namespace client {

void MallController::initListeners() {
  opens(Events::Mall_Controller_MallView_Show, mall_);
  addEventListener(Events::Mall_Controller_SecretShowView_Enter,
                   &MallController::showSecretShopForOtherModule);
  addEventListener(Events::Mall_Controller_MallView_RefreshMarketList,
                   &MallController::refreshMarketList);
  // After whatever has changed the player's money.
  refreshes(Events::Home_Controller_HomeView_Update, mall_, &MallView::showMoney);
  addEventListener(Events::Mall_Controller_MallPopupView_Show, &MallController::showMallPopupView);
  addEventListener(Events::Mall_Controller_MallProxy_Goods, &MallController::buyGoods);
  addEventListener(Events::Mall_Controller_MallRecuitView_Show, &MallController::showTavern);
  addEventListener(Events::Mall_Controller_MallProxy_Recuit, &MallController::recruit);
  addEventListener(Events::Mall_Controller_VipInfoView_Show, &MallController::showVipInfoView);
  addEventListener(Events::Mall_Controller_MallProxy_Receivegift, &MallController::receiveGift);
  refreshes(Events::Data_Ready, mall_, &MallView::showMoney);
  keepsCurrent(mall_, &MallController::refreshMarketList);
  keepsCurrent(vip_, &MallController::refreshGift);
  refreshes(Events::Home_Controller_HomeView_Update, vip_, &MallVipView::refresh);
}

void MallController::withGoods(const std::function<void(bool known)>& then) {
  if (DataManager::isCacheGoodList()) return then(true);
  sendReq(Requests::MallProxy_getMallList, {}, then);
}

void MallController::showSecretShopForOtherModule() {
  dispatchEvent(Events::Mall_Controller_MallView_Show, {.tab = MallTab::mystery});
}

void MallController::refreshMarketList() {
  withGoods([this](bool known) {
    if (!known) return Tips("无法获取商城数据");
    if (mall_.isShow()) mall_.showGoods();
  });
}

void MallController::showMallPopupView(const int& good) {
  withGoods([this, good](bool known) {
    if (known) openPopup(good);
  });
}

void MallController::openPopup(int good) {
  if (!DataManager::getGoodsInfoById(good)) return Tips("商城暂无此商品");
  popup_.Show();
  popup_.update(good);
}

void MallController::buyGoods(const BuyGoods& ask) {
  sendReq(Requests::MallProxy_getBuyGoods, ask, [ask](const bool& bought) {
    if (!bought) return;
    DataManager::updateDailyRemainder(ask.good, ask.count);
    DataManager::updateTotalRemainder(ask.good, ask.count);
    Tips("购买成功");
    if (ask.good == roomForHeroes) dispatchEvent(Events::Hero_Controller_HeroListRefresh);
    if (ask.good == roomForEquipment) dispatchEvent(Events::Bag_Controller_BagView_RefreshBag);
  });
}

void MallController::showTavern() {
  tavern_.Show();
  tavern_.update();
  seen(News::recruiting);
}

void MallController::recruit(const RecruitHeroes& ask) {
  sendReq(Requests::MallProxy_getRecuit, ask,
          [this](const std::optional<HeroesRecruited>& recruited) {
            if (!recruited) return;
            recruited_.Show();
            recruited_.update(*recruited);
            if (tavern_.isShow()) tavern_.update();
          });
}

void MallController::showVipInfoView() {
  sendReq(Requests::VipProxy_getGiftStatus, {}, [this](const bool& known) {
    if (!known) return;
    vip_.Show();
    vip_.update();
  });
}

void MallController::refreshGift() {
  sendReq(Requests::VipProxy_getGiftStatus, {}, [this](const bool& known) {
    if (known && vip_.isShow()) vip_.showGiftState();
  });
}

void MallController::receiveGift() {
  sendReq(Requests::VipProxy_ReceiveVipGiftBag, {}, [this](const bool& claimed) {
    if (!claimed) return;
    Tips("领取成功");
    if (vip_.isShow()) vip_.showGiftState();
  });
}

}  // namespace client
