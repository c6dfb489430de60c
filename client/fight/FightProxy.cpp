#include "client/fight/FightProxy.h"

#include <fmt/format.h>

#include "client/events/ResourcePassEvents.h"
#include "client/net/Network.h"

namespace client {

FightProxy::FightProxy() {
  serve(Requests::FightProxy_fight, &FightProxy::fight, &FightProxy::fightRq);
  takePush("Contest.pushBattle", &FightProxy::pushBattle);
}

int FightProxy::fight(const FightRequestRecord& ask) {
  Json dt = writeRecord(ask);
  for (const HeroRecord* hero : DataManager::getFightHeros())
    dt[fmt::format("p{}", hero->pos)] = hero->userHeroId.sent();
  if (!ask.again) {
    ++network().fightsAsked;
    network().latestFight = network().formationStamp();
  }
  dt["ts"] = network().latestFight;
  return NetReqAct("Battle.fight", dt);
}

std::optional<FightResultRecord> FightProxy::fightRq(const ServerMessage& reply) {
  if (reply.rc == DungeonCode::closed)
    dispatchEvent(Events::ResourcePass_Controller_ResourcePassView_TimeOver);
  if (!reply.dt.is_object()) return std::nullopt;
  const FightResultRecord result = DataTranslator::tranFightResult(reply.dt);
  DataManager::saveFightResult(reply.rc, result);
  if (!reply.succeeded() && reply.rc != FightCode::decidedBefore) return std::nullopt;
  return result;
}

void FightProxy::pushBattle(const ServerMessage& push) {
  if (push.dt.is_object())
    dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                  DataTranslator::tranFightResult(push.dt));
}

}  // namespace client
