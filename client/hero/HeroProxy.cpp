#include "client/hero/HeroProxy.h"

#include "client/store/PlayerState.h"

namespace client {

HeroProxy::HeroProxy() {
  serve(Requests::HeroProxy_advance, &HeroProxy::advance, &HeroProxy::advanceRq);
}

int HeroProxy::advance(const AdvanceHero& ask) {
  return NetReqAct("Hero.advance", writeRecord(ask));
}
HeroAdvanced HeroProxy::advanceRq(const ServerMessage& reply) {
  auto answer = readRecord<HeroAdvanced>(reply.dt);
  answer.code = reply.rc;
  if (reply.succeeded() && answer.now.userHeroId)
    DataManager::UpdateHeroInfo(engine::json::at(reply.dt, "bho"));
  return answer;
}

}  // namespace client
