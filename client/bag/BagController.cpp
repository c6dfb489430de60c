#include "client/bag/BagController.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/events/BagRequests.h"
#include "client/events/UserEvents.h"
#include "client/store/Bag.h"
#include "client/store/Items.h"

namespace client {

void BagController::initListeners() {
  opens(Events::Bag_Controller_BagView_Show, bag_);
  opens(Events::Bag_Controller_BagSellView_Show, pieceSale_);
  opens(Events::Bag_Controller_StoneSellView_Show, gemSale_);
  opens(Events::Bag_Controller_StuffInfoView_Show, thing_);
  opens(Events::Bag_Controller_ToolInfoView_Show, item_);
  opens(Events::Bag_Controller_FragmentInfoView_Show, fragment_);
  opens(Events::Bag_Controller_GetFragmentWayView_show, places_);
  opens(Events::Bag_Controller_StoneInfoView_Show, gem_);
  addEventListener(Events::Bag_Controller_BagView_OpenBox, &BagController::showReward);

  refreshes(Events::Bag_Controller_BagData_Update_Port, bag_);
  refreshes(Events::Bag_Controller_BagView_RefreshBag, bag_, &BagView::updateCurTab);
  refreshes(Events::Bag_Controller_BagView_ShowHorse, bag_, &BagView::guideGetHorse);
  addEventListener(Events::Data_Ready, &BagController::storeIsNew);

  addEventListener(Events::Bag_Controller_BagProxy_OpenGiftBox, &BagController::openChest);
  addEventListener(Events::Bag_Controller_BagData_UserCard, &BagController::usePrizeCard);
  addEventListener(Events::Bag_Controller_BagProxy_Sell, &BagController::sellPieces);
  addEventListener(Events::Bag_Controller_BagView_MergeFragment, &BagController::mergeFragment);
  addEventListener(Events::Bag_Controller_Proxy_StoneSell, &BagController::sellGems);
}

void BagController::showReward(const Drop& drop) { reward_.show(drop); }

void BagController::refreshBag() {
  if (bag_.isShow()) bag_.updateCurTab();
}

// After a lost connection what lies on the screen may be gone.
void BagController::storeIsNew() {
  refreshBag();
  if (pieceSale_.isShow()) pieceSale_.update();
  if (gemSale_.isShow()) gemSale_.update();
}

void BagController::openChest(const int& chest) {
  sendReq(Requests::BagProxy_openGiftBox, {chest}, [this](const Gained& drop) {
    if (!drop) return;
    reward_.show(*drop);
    refreshBag();
  });
}

void BagController::usePrizeCard(const int& card) {
  sendReq(Requests::BagProxy_userCard, {card}, [this, card](const bool& used) {
    if (!used) return;
    DataManager::insertToolById(card, -1);
    refreshBag();
    Tips("奖品已记录");
  });
}

void BagController::sellPieces(const std::vector<WireId>& pieces) {
  sendReq(Requests::BagProxy_sell, {pieces}, [this](const Gained& drop) {
    if (!drop) return;
    if (pieceSale_.isShow()) pieceSale_.update();
    refreshBag();
    Tips("物品出售成功！");
    reward_.show(*drop);
  });
}

void BagController::mergeFragment(const FragmentMerge& order) {
  sendReq(Requests::BagProxy_mergeFragment, {order.fragment}, [this, order](const Gained& drop) {
    if (!drop) return;
    DataManager::removeFragmentById(order.fragment, order.count);
    DataManager::removeFragmentById(order.universal, order.others);
    refreshBag();
    reward_.show(*drop);
  });
}

void BagController::sellGems(const GemSale& gems) {
  SellGems ask;
  for (const auto& [gem, count] : gems) ask.gems.push_back(fmt::format("{}:{}", gem.value, count));
  sendReq(Requests::BagProxy_sellStone, ask, [this, gems](const std::optional<GemsSold>& answer) {
    if (!answer) return;
    for (const auto& [gem, count] : gems) DataManager::decreaseStoneFromList(gem, count);
    if (gemSale_.isShow()) gemSale_.update();
    Tips(fmt::format("出售宝石成功，获得{}金丹", answer->pills));
  });
}

}  // namespace client
