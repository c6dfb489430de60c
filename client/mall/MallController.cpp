#include "client/mall/MallController.h"

#include "client/core/Toast.h"
#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallRequests.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr int roomForHeroes = 101, roomForEquipment = 102;

int today() {
  return DataManager::current().clock->local(DataManager::getServerSystemTimeNow()).day;
}

}  // namespace

void MallController::initListeners() {
  addEventListener(Events::Mall_Controller_MallPopupView_Show, &MallController::showMallPopupView);
  addEventListener(Events::Mall_Controller_MallProxy_Goods, &MallController::buyGoods);
}

void MallController::showMallPopupView(const int& good) {
  if (DataManager::isCacheGoodList() && listedOn_ == today()) return openPopup(good);
  sendReq(Requests::MallProxy_getMallList, {}, [this, good](const bool& came) {
    if (!came) return;
    listedOn_ = today();
    openPopup(good);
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

}  // namespace client
