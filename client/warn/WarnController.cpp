#include "client/warn/WarnController.h"

#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"

namespace client {

void WarnController::initListeners() {
  opens(Events::Warn_Controller_CommonTipsView_Show, commonTips_);
  addEventListener(Events::Warn_Controller_HeroBagReminder_Show,
                   &WarnController::showHeroBagReminder);
  addEventListener(Events::Warn_Controller_EquipBagReminder_Show,
                   &WarnController::showEquipBagReminder);
  opens(Events::Warn_Controller_LatestNewsView_Show, news_);
  opens(Events::Warn_Controller_MessageTipView_Show, messageTip_);
  opens(Events::Warn_Controller_WarnView_Show, warn_);
  opens(Events::Warn_Controller_ConsumeWarnView_Show, consume_);
}

void WarnController::showHeroBagReminder() {
  reminder_.Show();
  reminder_.update(
      "您的武将背包数量已到达上限",
      {"UIButton/goto_resolve.png", Events::Hero_Controller_HeroSell_Show},
      {"UIButton/bag_extension.png", {Events::Mall_Controller_MallPopupView_Show, roomForHeroes}});
}

void WarnController::showEquipBagReminder() {
  reminder_.Show();
  reminder_.update("您的装备背包数量已到达上限",
                   {"UIButton/gotosell.png", Events::Bag_Controller_BagSellView_Show},
                   {"UIButton/bag_extension.png",
                    {Events::Mall_Controller_MallPopupView_Show, roomForEquipment}});
}

}  // namespace client
