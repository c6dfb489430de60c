#include "client/home/HomeController.h"

#include "client/core/Game.h"
#include "client/events/HomeEvents.h"

namespace client {

void HomeController::initListeners() {
  addEventListener(Events::Home_Controller_HomeView_Show, &HomeController::showHomeView);
  addEventListener(Events::Home_Controller_HomeView_Close, &HomeController::close);
  addEventListener(Events::Home_Controller_HomeView_Update,
                   &HomeController::whenShown<&HomeView::update>);
  addEventListener(Events::Home_Controller_HomeView_Notifications,
                   &HomeController::whenShown<&HomeView::clearNotification>);
  addEventListener(Events::Home_Controller_NewMailView_Update,
                   &HomeController::whenShown<&HomeView::refreshMailStaus>);
  addEventListener(Events::Home_Controller_Remind_Receive_Chat_Message,
                   &HomeController::whenShown<&HomeView::remindMessage>);
  addEventListener(Events::Home_Controller_Remind_Receive_GiftRemind,
                   &HomeController::whenShown<&HomeView::receiveGiftRemind>);
}

void HomeController::showHomeView() {
  if (!DataManager::hasPlayer()) return;
  game().views.removeRollLayer();
  home_.Show();
  home_.update();
}

}  // namespace client
