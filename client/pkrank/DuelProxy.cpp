#include "client/pkrank/DuelProxy.h"

#include "client/events/DuelRules.h"
#include "client/store/DuelArena.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

using engine::json::at;

// Whoever has beaten everybody still has his gifts and his streak.
int entered(const ServerMessage& reply) {
  const bool nobodyLeft = reply.rc == DuelCode::nobodyLeft;
  if (reply.succeeded() || (nobodyLeft && engine::json::has(reply.dt, "uaf")))
    DataManager::savePKRankInfo(reply.dt);
  if (nobodyLeft) DataManager::updatePKRankPlayerList({});
  return reply.rc;
}

int refreshed(const ServerMessage& reply) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::updatePKRankPlayerList(DataTranslator::tranPKRankList(at(reply.dt, "pls")));
  DataManager::removeReFreshTimesByIndex(1);
  book(reply, {{ItemType::ingots, 0, -otherOpponentPrice}});
  return reply.rc;
}

int bought(const ServerMessage& reply, const BuyDuels& asked) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::savePKRankSurplus(engine::json::small(reply.dt, "num"));
  DataManager::addPKRankBuyTime();
  book(reply, {{ItemType::ingots, 0, -asked.cost}});
  return reply.rc;
}

// The answer is a code alone: what a gift holds stands in the tables.
int claimed(const ServerMessage& reply, const ClaimDuelGift& claim) {
  if (!reply.succeeded()) return reply.rc;
  DataManager::savePKRankRewardNum(claim.winCount);
  book(reply, claim.giftList);
  Drop things;
  for (const ItemRef& item : claim.giftList)
    if (!amountOf(DataManager::sections::user(), item.type)) things.tools.push_back(item);
  DataManager::applyDrop(things);
  return reply.rc;
}

int recorded(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::savePKRankHistory(at(reply.dt, "prl"));
  return reply.rc;
}

std::optional<OwnStreak> ranked(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  DataManager::savePKRankRanking(at(reply.dt, "srls"));
  return OwnStreak{engine::json::small(reply.dt, "rk"), engine::json::small(reply.dt, "sc")};
}

}  // namespace

DuelProxy::DuelProxy() {
  serve(Requests::PKRankProxy_enter, "Arena.enter", entered);
  serve(Requests::PKRankProxy_refresh, "Arena.refresh", refreshed);
  serve(Requests::PKRankProxy_buyTime, "Arena.buyNum", bought);
  serve(Requests::PKRankProxy_getGift, "Arena.getGift", claimed);
  serve(Requests::PKRankProxy_pkRecord, "Arena.pkRecord", recorded);
  serve(Requests::PKRankProxy_scoreRank, "Arena.scoreRank", ranked);
}

}  // namespace client
