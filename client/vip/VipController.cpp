#include "client/vip/VipController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/HomeEvents.h"
#include "client/events/VipRequests.h"

namespace client {

void VipController::initListeners() {
  addEventListener(Events::Vip_Controller_VipView_Show, &VipController::showVipView);
  addEventListener(Events::Vip_Controller_VipView_GetGift, &VipController::receiveGift);
  keepsCurrent(view_, &VipController::refreshGift);
  refreshes(Events::Home_Controller_HomeView_Update, view_, &VipView::refresh);
}

// The gift may have been claimed elsewhere: the server is asked each time.
void VipController::showVipView() {
  sendReq(Requests::VipProxy_getGiftStatus, {}, [this](const bool& known) {
    if (!known) return;
    view_.Show();
    view_.update();
    seen(News::vipGift);
  });
}

void VipController::refreshGift() {
  sendReq(Requests::VipProxy_getGiftStatus, {}, [this](const bool& known) {
    if (known && view_.isShow()) view_.showGiftState();
  });
}

void VipController::receiveGift() {
  sendReq(Requests::VipProxy_ReceiveVipGiftBag, {}, [this](const bool& claimed) {
    if (!claimed) return;
    Tips("领取成功");
    if (view_.isShow()) view_.showGiftState();
  });
}

}  // namespace client
