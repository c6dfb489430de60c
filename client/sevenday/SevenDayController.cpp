#include "client/sevenday/SevenDayController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/SevenDayRequests.h"
#include "client/store/LoginRewards.h"

namespace client {
namespace {
// The store forgets the day at midnight and with each login.
bool isLoaded() { return DataManager::getSevenDayHowMuchDay() > 0; }
}  // namespace

void SevenDayController::initListeners() {
  addEventListener(Events::SevenDay_Controller_SevenDayView_Show, &SevenDayController::show);
  addEventListener(Events::SevenDay_Controller_SevenDayProxy_Recieve, &SevenDayController::claim);
  keepsCurrent(week_, &SevenDayController::refresh);
  closes(Events::SevenDay_Controller_SevenDayView_Close, week_);
}

void SevenDayController::show() {
  seen(News::weekOfGifts);
  const auto open = [this] {
    week_.Show();
    week_.update();
  };
  if (isLoaded()) return open();
  sendReq(Requests::SevenDayProxy_getLoginReward, {}, [open](bool succeeded) {
    if (succeeded) open();
  });
}

void SevenDayController::claim(const ClaimDay& ask) {
  sendReq(Requests::SevenDayProxy_recieve, ask, [this, day = ask.day](bool succeeded) {
    if (!succeeded) return;
    Tips("领取成功");
    DataManager::updateSevenDayStatus(static_cast<std::size_t>(day));
    refresh();
  });
}

void SevenDayController::refresh() {
  if (!week_.isShow()) return;
  if (isLoaded()) return week_.update();
  sendReq(Requests::SevenDayProxy_getLoginReward, {}, [this](bool succeeded) {
    if (succeeded && week_.isShow()) week_.update();
  });
}

}  // namespace client
