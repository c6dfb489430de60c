#include "client/sevenday/SevenDayProxy.h"

#include "client/store/Items.h"
#include "client/store/LoginRewards.h"

namespace client {

using engine::json::at;

namespace {

bool listed(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::saveSevenDayLoadData(at(reply.dt, "tls"));
  DataManager::saveSevenDayLoadStatus(at(reply.dt, "sts"));
  DataManager::saveSevenDayTodayReceive(at(reply.dt, "day"));
  return true;
}

bool claimed(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::applyDrop(readRecord<Drop>(at(reply.dt, "dr")));
  return reply.succeeded();
}

}  // namespace

SevenDayProxy::SevenDayProxy() {
  serve(Requests::SevenDayProxy_getLoginReward, "Activity.getLoginRewardList", listed);
  serve(Requests::SevenDayProxy_recieve, "Activity.getLoginReward", claimed);
}

}  // namespace client
