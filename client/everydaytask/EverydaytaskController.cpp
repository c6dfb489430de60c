#include "client/everydaytask/EverydaytaskController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/EverydaytaskRequests.h"

namespace client {

void EverydaytaskController::initListeners() {
  addEventListener(Events::Everydaytask_Controller_EverydaytaskView_Show,
                   &EverydaytaskController::show);
  addEventListener(Events::Everydaytask_Controller_EverydaytaskView_getTaskList,
                   &EverydaytaskController::load);
  addEventListener(Events::Everydaytask_Controller_EverydaytaskView_GetAwardList,
                   &EverydaytaskController::claim);
  addEventListener(Events::Everydaytask_Controller_EverydaytaskView_getPower,
                   &EverydaytaskController::eat);
  keepsCurrent(tasks_, &EverydaytaskController::load);
}

// What was known last shows without waiting.
void EverydaytaskController::show() {
  tasks_.Show();
  tasks_.update();
  seen(News::dailyTask);
  load();
}

void EverydaytaskController::load() {
  sendReq(Requests::EverydaytaskProxy_loadTask, {}, [this](bool succeeded) {
    if (succeeded && tasks_.isShow()) tasks_.update();
  });
}

void EverydaytaskController::claim(const ClaimTask& ask) {
  sendReq(Requests::EverydaytaskProxy_getAward, ask, [this](bool succeeded) {
    if (!succeeded) return;
    Tips("领取成功");
    claimed();
  });
}

void EverydaytaskController::eat(const Meal& meal) {
  sendReq(Requests::EverydaytaskProxy_recivePower, {meal}, [this](bool succeeded) {
    if (!succeeded) return;
    Tips("体力领取成功");
    claimed();
  });
}

void EverydaytaskController::claimed() {
  if (!tasks_.isShow()) return;
  seen(News::dailyTask);
  tasks_.update();
}

}  // namespace client
