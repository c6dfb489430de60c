#include "client/achievement/AchievementController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/AchievementRequests.h"
#include "client/store/Tasks.h"

namespace client {

void AchievementController::initListeners() {
  addEventListener(Events::Achievement_Controller_AchievementView_Show,
                   &AchievementController::show);
  addEventListener(Events::Achievement_Controller_AchievementView_Get,
                   &AchievementController::load);
  addEventListener(Events::Achievement_Controller_AchievementProxy_Recieve,
                   &AchievementController::claim);
  opens(Events::Achievement_Controller_FinishAchieve_Show, banner_);
  keepsCurrent(page_, &AchievementController::reload);
}

void AchievementController::show() {
  seen(News::achievement);
  const auto open = [this] {
    page_.Show();
    page_.update();
    page_.dropIn();
  };
  if (DataManager::isTaskListLoaded()) return open();
  sendReq(Requests::AchievementProxy_getTaskList, {}, [open](const bool& succeeded) {
    if (succeeded) open();
  });
}

void AchievementController::load() { sendReq(Requests::AchievementProxy_getTaskList); }

void AchievementController::reload() {
  sendReq(Requests::AchievementProxy_getTaskList, {}, [this](const bool& succeeded) {
    if (succeeded && page_.isShow()) page_.update();
  });
}

void AchievementController::claim(const ClaimAchievement& ask) {
  sendReq(Requests::AchievementProxy_recieveAward, ask, [this](const bool& succeeded) {
    if (!succeeded) return;
    Tips("领取成功");
    if (page_.isShow()) page_.update();
  });
}

}  // namespace client
