#include "client/pkrank/DuelProxy.h"

#include "client/events/DuelRules.h"
#include "client/store/DuelArena.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {

using engine::json::at;

DuelProxy::DuelProxy() {
  serve(Requests::PKRankProxy_enter, &DuelProxy::enter, &DuelProxy::enterRq);
  serve(Requests::PKRankProxy_refresh, &DuelProxy::refresh, &DuelProxy::refreshRq);
  serve(Requests::PKRankProxy_buyTime, &DuelProxy::buy, &DuelProxy::buyRq);
  serve(Requests::PKRankProxy_getGift, &DuelProxy::claim, &DuelProxy::claimRq);
  serve(Requests::PKRankProxy_pkRecord, &DuelProxy::history, &DuelProxy::historyRq);
  serve(Requests::PKRankProxy_scoreRank, &DuelProxy::ranking, &DuelProxy::rankingRq);
}

int DuelProxy::enter(const NoData& /*ask*/) { return NetReqAct("Arena.enter", Json::object()); }
// Whoever has beaten everybody still has his gifts and his streak.
int DuelProxy::enterRq(const ServerMessage& reply) {
  if (reply.succeeded() || (reply.rc == DuelCode::nobodyLeft && engine::json::has(reply.dt, "uaf")))
    DataManager::savePKRankInfo(reply.dt);
  if (reply.rc == DuelCode::nobodyLeft) DataManager::updatePKRankPlayerList({});
  return reply.rc;
}

int DuelProxy::refresh(const NoData& /*ask*/) { return NetReqAct("Arena.refresh", Json::object()); }
int DuelProxy::refreshRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::updatePKRankPlayerList(DataTranslator::tranPKRankList(at(reply.dt, "pls")));
  DataManager::removeReFreshTimesByIndex(1);
  book(reply, {{ItemType::ingots, 0, -otherOpponentPrice}});
  return reply.rc;
}

int DuelProxy::buy(const BuyDuels& ask) { return NetReqAct("Arena.buyNum", {{"buyNum", ask.num}}); }
int DuelProxy::buyRq(const ServerMessage& reply, const BuyDuels& asked) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::savePKRankSurplus(engine::json::small(reply.dt, "num"));
  DataManager::addPKRankBuyTime();
  book(reply, {{ItemType::ingots, 0, -asked.cost}});
  return reply.rc;
}

int DuelProxy::claim(const ClaimDuelGift& ask) {
  return NetReqAct("Arena.getGift", {{"winNum", ask.winCount}});
}
// The answer is a code alone: what a gift holds stands in the tables.
int DuelProxy::claimRq(const ServerMessage& reply, const ClaimDuelGift& claim) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::savePKRankRewardNum(claim.winCount);
  book(reply, claim.giftList);
  Drop things;
  for (const ItemRef& item : claim.giftList)
    if (!amountOf(DataManager::sections::user(), item.type)) things.tools.push_back(item);
  DataManager::applyDrop(things);
  return reply.rc;
}

int DuelProxy::history(const NoData& /*ask*/) { return NetReqAct("Arena.pkRecord"); }
int DuelProxy::historyRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::savePKRankHistory(at(reply.dt, "prl"));
  return reply.rc;
}

int DuelProxy::ranking(const NoData& /*ask*/) { return NetReqAct("Arena.scoreRank"); }
std::optional<OwnStreak> DuelProxy::rankingRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  DataManager::savePKRankRanking(at(reply.dt, "srls"));
  return OwnStreak{engine::json::small(reply.dt, "rk"), engine::json::small(reply.dt, "sc")};
}

}  // namespace client
