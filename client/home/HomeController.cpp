#include "client/home/HomeController.h"

#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/UserEvents.h"
#include "client/layer/ViewManager.h"
#include "client/store/Profile.h"

namespace client {

void HomeController::initListeners() {
  addEventListener(Events::Home_Controller_HomeView_Show, &HomeController::showHomeView);
  closes(Events::Home_Controller_HomeView_Close, home_);
  refreshes(Events::Home_Controller_HomeView_Update, home_);
  refreshes(Events::Data_Ready, home_);
  refreshes(Events::Hero_Controller_HeroEmbattleView_Update, home_);
  refreshes(Events::Home_Controller_HomeView_PopupButton, home_, &HomeView::popupButton);
  refreshes(Events::Home_Controller_HomeView_ShowHouse, home_, &HomeView::showHouse);
  refreshes(Events::Home_Controller_HomeView_Notifications, home_, &HomeView::showBadges);
  refreshes(Events::Home_Controller_NewMailView_Update, home_, &HomeView::refreshMailStatus);
  refreshes(Events::Home_Controller_Remind_Receive_Chat_Message, home_, &HomeView::remindMessage);
  refreshes(Events::Home_Controller_Remind_Receive_GiftRemind, home_, &HomeView::receiveGiftRemind);
}

void HomeController::showHomeView() {
  if (!DataManager::hasPlayer()) return;
  views().removeRollLayer();
  home_.Show();
  home_.update();
}

}  // namespace client
