#include "client/activities/ActivitiesController.h"

#include "client/components/Toast.h"
#include "client/events/ActivitiesRequests.h"
#include "client/store/Bag.h"
#include "client/store/Festivities.h"

namespace client {

using namespace Events;
using namespace Requests;

void ActivitiesController::initListeners() {
  addEventListener(Activities_Controller_ActivitiesView_Show, &ActivitiesController::show);
  keepsCurrent(page_, &ActivitiesController::reload);
  addEventListener(Activities_Controller_ActivitiesView_getTotalRecharge,
                   &ActivitiesController::loadTotal);
  addEventListener(Activities_Controller_ActivitiesView_getOnceAwardData,
                   &ActivitiesController::loadSingle);
  addEventListener(Activities_Controller_ActivitiesView_getJingxiData,
                   &ActivitiesController::loadDraws);
  addEventListener(Activities_Controller_ActivitiesView_getWasteActivity,
                   &ActivitiesController::loadSpending);
  addEventListener(Activities_Controller_ActivitiesProxy_getFirstAward,
                   &ActivitiesController::claimFirst);
  addEventListener(Activities_Controller_ActivitiesView_getTotalAward,
                   &ActivitiesController::claimTotal);
  addEventListener(Activities_Controller_ActivitiesView_getOnceAward,
                   &ActivitiesController::claimSingle);
  addEventListener(Activities_Controller_ActivitiesView_getWasteAward,
                   &ActivitiesController::claimSpending);
  addEventListener(Activities_Controller_ActivitiesView_getJingxiAward,
                   &ActivitiesController::draw);
}

void ActivitiesController::show() {
  sendReq(ActivitiesProxy_getActivitiesData, {}, [this](const bool& succeeded) {
    if (!succeeded) return;
    page_.Show();
    page_.update();
  });
}

void ActivitiesController::reload() {
  sendReq(ActivitiesProxy_getActivitiesData, {}, [this](const bool& succeeded) {
    if (succeeded && page_.isShow()) page_.reload();
  });
}

std::function<void(const bool&)> ActivitiesController::filled() {
  return [this](const bool& succeeded) {
    if (succeeded && page_.isShow()) page_.showRows();
  };
}
std::function<void(const bool&)> ActivitiesController::filledWithThanks() {
  return [fill = filled()](const bool& succeeded) {
    if (succeeded) Tips("领取成功");
    fill(succeeded);
  };
}

void ActivitiesController::loadTotal() {
  sendReq(ActivitiesProxy_getUserTotalPayRewards, {}, filled());
}
void ActivitiesController::loadSingle() {
  sendReq(ActivitiesProxy_getOncePayRewardsData, {}, filled());
}
void ActivitiesController::loadDraws() { sendReq(ActivitiesProxy_getJingcaiData, {}, filled()); }
void ActivitiesController::loadSpending(const ShowSpending& ask) {
  sendReq(ActivitiesProxy_getWasteActivity, ask, filled());
}

void ActivitiesController::claimFirst() {
  sendReq(ActivitiesProxy_receiveFirstPayGiftBag, {}, filledWithThanks());
}
void ActivitiesController::claimTotal(const ClaimRecharge& ask) {
  sendReq(ActivitiesProxy_receiveTotalPayReward, ask, filledWithThanks());
}
void ActivitiesController::claimSingle(const ClaimRecharge& ask) {
  sendReq(ActivitiesProxy_getOncePayRewards, ask, filled());
}
void ActivitiesController::claimSpending(const ClaimSpending& ask) {
  sendReq(ActivitiesProxy_recieveWasteActivity, ask, filledWithThanks());
}

void ActivitiesController::draw(const DrawPrize& ask) {
  sendReq(ActivitiesProxy_getJingxiAward, ask, [ask, fill = filled()](const bool& succeeded) {
    if (!succeeded) return;
    DataManager::updateDrawTimes(ask.pool);
    if (ask.tickets.count > 0)
      DataManager::removeToolListAfterMerge(ask.tickets.id, static_cast<int>(ask.tickets.count));
    fill(succeeded);
  });
}

}  // namespace client
