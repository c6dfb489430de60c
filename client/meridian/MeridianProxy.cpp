#include "client/meridian/MeridianProxy.h"

#include "client/events/MeridianRequests.h"
#include "client/store/PlayerState.h"

namespace client {

MeridianProxy::MeridianProxy() {
  serve(Requests::MeridianProxy_enter, &MeridianProxy::enter, &MeridianProxy::enterRq);
  const auto trained = [](const ServerMessage& reply) {
    auto answer = readRecord<MeridianTrained>(reply.dt);
    answer.code = reply.rc;
    if (reply.succeeded()) DataManager::UpdateHeroInfo(engine::json::at(reply.dt, "hero"));
    return answer;
  };
  serve(Requests::MeridianProxy_openMeridian, "Meridian.open", trained);
  serve(Requests::MeridianProxy_updateNode, "Meridian.upLevel", trained);
}

int MeridianProxy::enter(const NoData&) { return NetReqAct("Meridian.show"); }
bool MeridianProxy::enterRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveMeridianInfoList(engine::json::at(reply.dt, "list"));
  return reply.succeeded();
}

}  // namespace client
