#include "client/hero/HeroProxy.h"

#include "client/net/Network.h"
#include "client/store/PlayerState.h"

namespace client {

HeroProxy::HeroProxy() {
  serve(Requests::HeroProxy_advance, &HeroProxy::advance, &HeroProxy::advanceRq);
  serve(Requests::HeroProxy_autoAdvance, &HeroProxy::autoAdvance, &HeroProxy::advanceRq);
  serve(Requests::HeroProxy_lightNode, &HeroProxy::lightNode, &HeroProxy::lightNodeRq);
  serve(Requests::HeroProxy_embattleChange, &HeroProxy::embattleChange,
        &HeroProxy::embattleChangeRq);
  serve(Requests::HeroProxy_amend, &HeroProxy::amend, &HeroProxy::amendRq);
  serve(Requests::HeroProxy_sell, &HeroProxy::sell, &HeroProxy::sellRq);
  serve(Requests::HeroProxy_upgrade, &HeroProxy::upgrade, &HeroProxy::upgradeRq);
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

int HeroProxy::autoAdvance(const RaiseHero& ask) {
  return NetReqAct("Hero.autoAdvance", writeRecord(ask));
}

int HeroProxy::lightNode(const LightNode& ask) {
  return NetReqAct("Hero.lightNode", writeRecord(ask));
}
NodeLit HeroProxy::lightNodeRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  auto answer = readRecord<NodeLit>(reply.dt);
  DataManager::UpdateHeroInfo(engine::json::at(reply.dt, "hero"));
  for (const UsedItem& item : answer.used)
    DataManager::removeToolListAfterMerge(item.id, item.count);
  return answer;
}

int HeroProxy::embattleChange(const PlaceHero& ask) {
  return NetReqAct("Embattle.change", writeRecord(ask));
}
HeroPlaced HeroProxy::embattleChangeRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  DataManager::UpdateHeroInfos(engine::json::at(reply.dt, "hl"));
  DataManager::UpdateHeroInfoAndEquipment(engine::json::at(reply.dt, "ueids"));
  return {.succeeded = true, .weaponOff = engine::json::whole(reply.dt, "st") == 1};
}

int HeroProxy::amend(const Formation& formation) {
  Json dt{{"ts", network().formationStamp()}};
  for (std::size_t i = 0; i < formation.size(); ++i)
    if (formation[i]) dt["p" + std::to_string(i + 1)] = formation[i].sent();
  return NetReqAct("Embattle.amend", std::move(dt));
}
bool HeroProxy::amendRq(const ServerMessage& reply) { return reply.succeeded(); }

int HeroProxy::sell(const DismantleHeroes& ask) { return NetReqAct("Hero.sell", writeRecord(ask)); }
std::optional<Drop> HeroProxy::sellRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  const auto answer = readRecord<HeroesDismantled>(reply.dt);
  for (const WireId& id : answer.heroes) DataManager::RemoveHeroById(id);
  DataManager::applyDrop(answer.drop);
  return answer.drop;
}

int HeroProxy::upgrade(const RaiseHero& ask) { return NetReqAct("Hero.upgrade", writeRecord(ask)); }
HeroRaised HeroProxy::upgradeRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  DataManager::UpdateHeroInfo(engine::json::at(reply.dt, "hero"));
  return readRecord<HeroRaised>(reply.dt);
}

}  // namespace client
