#include "client/stoneshop/StoneShopController.h"

#include "client/events/UserEvents.h"
#include "client/store/Bag.h"

namespace client {

void StoneShopController::initListeners() {
  addEventListener(Events::StoneShop_Controller_StoneShopView_Show, &StoneShopController::show);
  addEventListener(Events::StoneShop_Controller_Proxy_RequestStone, &StoneShopController::pray);
  addEventListener(Events::StoneShop_Controller_Proxy_GetStone, &StoneShopController::take);
  addEventListener(Events::StoneShop_Controller_Proxy_GetAllStone, &StoneShopController::takeAll);
  addEventListener(Events::StoneShop_Controller_StoneShopView_BuyStep,
                   &StoneShopController::buyStep);
  addEventListener(Events::StoneShop_Controller_StoneShopHelperView_Setting,
                   &StoneShopController::setAutoSale);
  opens(Events::StoneShop_Controller_StoneShopHelperView_Show, autoSale_);
  opens(Events::StoneShop_Controller_StoneShopLawView_Show, rules_);
  opens(Events::StoneShop_Controller_StoneShopRecordView_Show, log_);
  addEventListener(Events::Data_Ready, &StoneShopController::loggedIn);
}

void StoneShopController::show() {
  sendReq(Requests::StoneShopProxy_show, {}, [this](const std::optional<GemAltar>& altar) {
    if (!altar) return;
    altar_.Show();
    altar_.update(*altar);
    if (autoSale_.isShow()) autoSale_.update();
  });
}

// After a lost connection nobody knows what became of the last prayer.
void StoneShopController::loggedIn() {
  if (altar_.isShow()) show();
}

void StoneShopController::pray(const PrayAt& ask) {
  sendReq(Requests::StoneShopProxy_requestStone, ask,
          [this, step = ask.step](const std::optional<Prayed>& answer) {
            if (answer && altar_.isShow()) altar_.prayed(step, *answer);
          });
}

void StoneShopController::take(const AltarGem& gem) {
  sendReq(Requests::StoneShopProxy_getStone, {gem}, [this, gem](const bool& done) {
    if (done) taken({gem});
  });
}
void StoneShopController::takeAll() {
  sendReq(Requests::StoneShopProxy_getAllStone, {}, [this, gems = altar_.gems()](const bool& done) {
    if (done) taken(gems);
  });
}
void StoneShopController::taken(const std::vector<AltarGem>& gems) {
  for (const AltarGem& one : gems) DataManager::updateStone(one.gem, SocketChange::takenOut);
  if (altar_.isShow()) altar_.taken(gems);
}

void StoneShopController::buyStep() {
  sendReq(Requests::StoneShopProxy_toPo, {}, [this](const bool& done) {
    if (done && altar_.isShow()) altar_.openStep(GemAltar::boughtStep);
  });
}

void StoneShopController::setAutoSale(const SellAtOnce& wish) {
  sendReq(wish.on ? Requests::StoneShopProxy_openAuto : Requests::StoneShopProxy_delAuto,
          {wish.level}, [this, wish](const bool& done) {
            if (!done) return;
            const auto& now = DataManager::getStoneShopAutoList();
            if (now.at(static_cast<std::size_t>(wish.level - 1)) != wish.on)
              DataManager::changeStoneShopAutoList(wish.level);
            if (autoSale_.isShow()) autoSale_.update();
          });
}

}  // namespace client
