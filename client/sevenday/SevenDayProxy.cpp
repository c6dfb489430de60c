#include "client/sevenday/SevenDayProxy.h"

#include "client/store/PlayerState.h"

namespace client {

using engine::json::at;

SevenDayProxy::SevenDayProxy() {
  serve(Requests::SevenDayProxy_getLoginReward, &SevenDayProxy::getLoginReward,
        &SevenDayProxy::getLoginRewardRq);
  serve(Requests::SevenDayProxy_recieve, &SevenDayProxy::recieve, &SevenDayProxy::recieveRq);
}

int SevenDayProxy::getLoginReward(const NoData& /*ask*/) {
  return NetReqAct("Activity.getLoginRewardList");
}
bool SevenDayProxy::getLoginRewardRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::saveSevenDayLoadData(at(reply.dt, "tls"));
  DataManager::saveSevenDayLoadStatus(at(reply.dt, "sts"));
  DataManager::saveSevenDayTodayReceive(at(reply.dt, "day"));
  return true;
}

int SevenDayProxy::recieve(const ClaimDay& ask) {
  return NetReqAct("Activity.getLoginReward", writeRecord(ask));
}
bool SevenDayProxy::recieveRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::applyDrop(readRecord<Drop>(at(reply.dt, "dr")));
  return true;
}

}  // namespace client
