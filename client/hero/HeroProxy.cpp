#include "client/hero/HeroProxy.h"

#include "client/net/Network.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {
namespace {

HeroAdvanced advanced(const ServerMessage& reply) {
  const auto answer = answerOf<HeroAdvanced>(reply);
  if (reply.succeeded()) DataManager::replaceHero(answer.now);
  return answer;
}

NodeLit lit(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  auto answer = readRecord<NodeLit>(reply.dt);
  DataManager::replaceHero(answer.hero);
  for (const UsedItem& item : answer.used)
    DataManager::removeToolListAfterMerge(item.id, item.count);
  return answer;
}

HeroPlaced placed(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  DataManager::UpdateHeroInfos(engine::json::at(reply.dt, "hl"));
  DataManager::UpdateHeroInfoAndEquipment(engine::json::at(reply.dt, "ueids"));
  return {.succeeded = true, .weaponOff = engine::json::whole(reply.dt, "st") == 1};
}

std::optional<Drop> dismantled(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  const auto answer = readRecord<HeroesDismantled>(reply.dt);
  for (const WireId& id : answer.heroes) DataManager::RemoveHeroById(id);
  DataManager::applyDrop(answer.drop);
  return answer.drop;
}

HeroRaised raised(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  auto answer = readRecord<HeroRaised>(reply.dt);
  DataManager::replaceHero(answer.hero);
  return answer;
}

}  // namespace

HeroProxy::HeroProxy() {
  serve(Requests::HeroProxy_advance, "Hero.advance", advanced);
  serve(Requests::HeroProxy_autoAdvance, "Hero.autoAdvance", advanced);
  serve(Requests::HeroProxy_lightNode, "Hero.lightNode", lit);
  serve(Requests::HeroProxy_embattleChange, "Embattle.change", placed);
  serve(Requests::HeroProxy_amend, &HeroProxy::amend);
  serve(Requests::HeroProxy_sell, "Hero.sell", dismantled);
  serve(Requests::HeroProxy_upgrade, "Hero.upgrade", raised);
}

int HeroProxy::amend(const Formation& formation) {
  Json dt{{"ts", network().formationStamp()}};
  for (std::size_t i = 0; i < formation.size(); ++i)
    if (formation[i]) dt["p" + std::to_string(i + 1)] = formation[i].sent();
  return NetReqAct("Embattle.amend", std::move(dt));
}

}  // namespace client
