#include "client/expedition/ExpeditionProxy.h"

#include "client/events/ExpeditionRequests.h"
#include "client/store/Expedition.h"

namespace client {

ExpeditionProxy::ExpeditionProxy() {
  serve(Requests::ExpeditionProxy_enterExpedition, "Expedition.show",
        [](const ServerMessage& reply) {
          const Json& told = engine::json::at(reply.dt, "bo");
          if (!told.is_null()) {
            DataManager::saveExpeditionData(engine::json::at(told, "step"));
            DataManager::saveExpeditionHeroList(engine::json::at(told, "hero"));
            DataManager::saveExpeditionResetTimes(engine::json::at(told, "num"));
          }
          return reply.succeeded();
        });
  serve(Requests::ExpeditionProxy_getMonsterEmbattle, "Expedition.showHero");
  serve(Requests::ExpeditionProxy_getGift, "Expedition.getGift", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::saveExpeditionData(engine::json::at(reply.dt, "setp"));
    return reply.succeeded();
  });
  serve(Requests::ExpeditionProxy_changePos, "Expedition.changePos");
  serve(Requests::ExpeditionProxy_startAgain, "Expedition.replace");
}

}  // namespace client
