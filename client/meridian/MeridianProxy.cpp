#include "client/meridian/MeridianProxy.h"

#include "client/events/MeridianRequests.h"
#include "client/store/Growth.h"
#include "client/store/Heroes.h"

namespace client {

MeridianProxy::MeridianProxy() {
  serve(Requests::MeridianProxy_enter, "Meridian.show", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::saveMeridianInfoList(engine::json::at(reply.dt, "list"));
    return reply.succeeded();
  });
  const auto trained = [](const ServerMessage& reply) {
    const auto answer = answerOf<MeridianTrained>(reply);
    if (reply.succeeded() && answer.hero) DataManager::replaceHero(*answer.hero);
    return answer;
  };
  serve(Requests::MeridianProxy_openMeridian, "Meridian.open", trained);
  serve(Requests::MeridianProxy_updateNode, "Meridian.upLevel", trained);
}

}  // namespace client
