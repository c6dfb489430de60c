#include "client/activities/ActivitiesProxy.h"

#include "client/events/ActivitiesRequests.h"
#include "client/events/ShowReward.h"
#include "client/store/Festivities.h"
#include "client/store/Items.h"
#include "client/store/Payments.h"

namespace client {
namespace {

using engine::json::at;
using engine::json::has;

// Puts what came under that key into the store and shows it.
void take(const ServerMessage& reply, const char* key) {
  if (!has(reply.dt, key)) return;
  const auto drop = readRecord<Drop>(at(reply.dt, key));
  DataManager::applyDrop(drop);
  showReward(drop);
}

// A list that the answer lacks stays as it was.
template <void (*save)(const Json&)>
auto listUnder(const char* key) {
  return [key](const ServerMessage& reply) {
    if (reply.succeeded() && has(reply.dt, key)) save(at(reply.dt, key));
    return reply.succeeded();
  };
}

template <void (*update)(const Json&)>
bool rechargeRewarded(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  if (has(reply.dt, "uprl")) update(at(reply.dt, "uprl"));
  take(reply, "dr");
  return true;
}

bool firstRechargeRewarded(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::saveVipFirstChargeData(FirstCharge::claimed);
  take(reply, "dr");
  return true;
}

bool drawn(const ServerMessage& reply) {
  if (reply.succeeded()) take(reply, "dr");
  return reply.succeeded();
}

bool spendingListed(const ServerMessage& reply, const ShowSpending& asked) {
  const Json& event = at(reply.dt, "bo");
  if (!reply.succeeded() || !event.is_object()) return false;
  DataManager::sections::events().wasteEvent = asked.event;
  DataManager::saveWasteList(at(event, "list"));
  DataManager::saveWasteActMoney(engine::json::whole(event, "va"));
  return true;
}

bool spendingRewarded(const ServerMessage& reply, const ClaimSpending& claim) {
  if (!reply.succeeded()) return false;
  DataManager::updateWasteState(claim.reward);
  take(reply, "bo");
  return true;
}

}  // namespace

ActivitiesProxy::ActivitiesProxy() {
  using namespace Requests;
  serve(ActivitiesProxy_getActivitiesData, "Activity.getDisplayAcitvity",
        listUnder<DataManager::saveSystemActivityList>("acl"));
  serve(ActivitiesProxy_receiveFirstPayGiftBag, "Activity.receiveFirstPayGiftBag",
        firstRechargeRewarded);
  serve(ActivitiesProxy_getUserTotalPayRewards, "Activity.getUserTotalPayRewards",
        listUnder<DataManager::saveUserTotalPayRewards>("uprl"));
  serve(ActivitiesProxy_receiveTotalPayReward, "Activity.receiveTotalPayReward",
        rechargeRewarded<DataManager::setUserTotalPayRewards>);
  serve(ActivitiesProxy_getOncePayRewardsData, "Activity.getUserOncePayRewards",
        listUnder<DataManager::saveUserOncePayRewards>("uprl"));
  serve(ActivitiesProxy_getOncePayRewards, "Activity.receiveOncePayReward",
        rechargeRewarded<DataManager::setUserOncePayRewards>);
  serve(ActivitiesProxy_getJingcaiData, "Activity.getDrawList",
        listUnder<DataManager::saveDrawList>("list"));
  serve(ActivitiesProxy_getJingxiAward, "Activity.draw", drawn);
  serve(ActivitiesProxy_getWasteActivity, "Activity.showCostReward", spendingListed);
  serve(ActivitiesProxy_recieveWasteActivity, "Activity.reciveCostReward", spendingRewarded);
}

}  // namespace client
