#pragma once

#include <functional>

#include "client/events/Controller.h"
#include "client/events/MallEvents.h"
#include "client/mall/MallPopupView.h"
#include "client/mall/MallRecruitView.h"
#include "client/mall/MallView.h"
#include "client/mall/MallVipView.h"
#include "client/mall/RecruitedView.h"

namespace client {

// The only road into the shop, for its own screens and for all others.
class MallController : public Controller {
 public:
  void initListeners() override;

 private:
  void showSecretShopForOtherModule();
  void refreshMarketList();
  void showMallPopupView(const int& good);
  // Asks for the goods unless they are known; the store forgets them at midnight, when limits begin
  // anew. Then it tells whether they are.
  void withGoods(const std::function<void(bool known)>& then);
  void openPopup(int good);
  void buyGoods(const BuyGoods& ask);
  void showTavern();
  void recruit(const RecruitHeroes& ask);
  void showVipInfoView();
  void refreshGift();
  void receiveGift();

  MallView mall_;
  MallPopupView popup_;
  MallRecruitView tavern_;
  RecruitedView recruited_;
  MallVipView vip_;
};

}  // namespace client
