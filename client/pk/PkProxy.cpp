#include "client/pk/PkProxy.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

Rivals rivalsOf(const ServerMessage& reply) {
  return DataTranslator::tranPkPlayers(engine::json::at(reply.dt, "ps"));
}

}  // namespace

PkProxy::PkProxy() {
  serve(Requests::PkProxy_enter, &PkProxy::enter, &PkProxy::enterRq);
  serve(Requests::PkProxy_refresh, &PkProxy::refresh, &PkProxy::refreshRq);
  serve(Requests::PkProxy_loadRank, &PkProxy::loadRank, &PkProxy::loadRankRq);
  serve(Requests::PkProxy_userDetail, &PkProxy::userDetail, &PkProxy::userDetailRq);
  serve(Requests::PkProxy_buyChance, &PkProxy::buyChance, &PkProxy::buyChanceRq);
}

int PkProxy::enter(const NoData& /*ask*/) { return NetReqAct("Pk.enter"); }
Rivals PkProxy::enterRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  DataManager::saveUserPkInfo(engine::json::at(reply.dt, "upi"));
  return rivalsOf(reply);
}

int PkProxy::refresh(const NoData& /*ask*/) { return NetReqAct("Pk.replace"); }
std::optional<Rivals> PkProxy::refreshRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  constexpr int price = 100;
  book(reply, {{ItemType::copper, 0, -price}});
  return rivalsOf(reply);
}

int PkProxy::loadRank(const NoData& /*ask*/) { return NetReqAct("Pk.loadRank"); }
Rivals PkProxy::loadRankRq(const ServerMessage& reply) {
  if (reply.succeeded()) return rivalsOf(reply);
  Tips(fmt::format("请求数据错误，服务端返回{}", reply.rc));
  return {};
}

int PkProxy::userDetail(const WireId& player) {
  return NetReqAct("Pk.userDetail", {{"pid", player.sent()}});
}
std::optional<PlayerDetailRecord> PkProxy::userDetailRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  return readRecord<PlayerDetailRecord>(reply.dt);
}

int PkProxy::buyChance(const BuyChallenge& /*ask*/) { return NetReqAct("Pk.buyNum"); }
int PkProxy::buyChanceRq(const ServerMessage& reply, const BuyChallenge& asked) {
  if (reply.succeeded()) book(reply, {{ItemType::ingots, 0, -asked.cost}});
  return reply.rc;
}

}  // namespace client
