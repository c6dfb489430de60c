#include "client/pk/PkProxy.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/store/Ladder.h"

namespace client {
namespace {

Rivals rivalsOf(const ServerMessage& reply) {
  return DataTranslator::tranPkPlayers(engine::json::at(reply.dt, "ps"));
}

Rivals entered(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  DataManager::saveUserPkInfo(engine::json::at(reply.dt, "upi"));
  return rivalsOf(reply);
}

std::optional<Rivals> refreshed(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  book(reply, {{ItemType::copper, 0, -newRivalsPrice}});
  return rivalsOf(reply);
}

Rivals ranked(const ServerMessage& reply) {
  if (reply.succeeded()) return rivalsOf(reply);
  Tips(fmt::format("请求数据错误，服务端返回{}", reply.rc));
  return {};
}

}  // namespace

PkProxy::PkProxy() {
  serve(Requests::PkProxy_enter, "Pk.enter", entered);
  serve(Requests::PkProxy_refresh, "Pk.replace", refreshed);
  serve(Requests::PkProxy_loadRank, "Pk.loadRank", ranked);
  serve(Requests::PkProxy_userDetail, {"Pk.userDetail", "pid"});
  serve(Requests::PkProxy_buyChance, &PkProxy::buyChance, &PkProxy::buyChanceRq);
}

int PkProxy::buyChance(const BuyChallenge& /*ask*/) { return NetReqAct("Pk.buyNum"); }
int PkProxy::buyChanceRq(const ServerMessage& reply, const BuyChallenge& asked) {
  if (reply.succeeded()) book(reply, {{ItemType::ingots, 0, -asked.cost}});
  return reply.rc;
}

}  // namespace client
