#include "client/mall/MallProxy.h"

#include <algorithm>

#include "client/core/News.h"
#include "client/store/Bag.h"
#include "client/store/HeroChoice.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/store/Shop.h"

namespace client {
namespace {

// What a draw leaves of the way by which it was made.
void useWay(const TavernRecord& way, const Json& sent) {
  constexpr int third = 3;  // its place
  if (!sent.is_object()) return;
  if (way.type == 2) {
    DataManager::setTavernOpen(third, false);
    DataManager::setTavernCloseTime(third, 0);
  }
  // A free draw costs nothing, and moves the time of the next one.
  const auto& ways = DataManager::getTavernData();
  const auto known = std::ranges::find(ways, way.type, &TavernRecord::type);
  const bool wasFree = known != ways.end() && known->coolTime != way.coolTime;
  DataManager::updateTavernDrawData(sent);
  // Orders go before ingots, if there are enough of them.
  if (way.type == 0 && !wasFree &&
      DataManager::getToolNum(KnownItem::recruitOrder) >= RecruitHeroes::orders)
    DataManager::removeToolListAfterMerge(KnownItem::recruitOrder, RecruitHeroes::orders);
}

std::optional<HeroesRecruited> recruited(const ServerMessage& reply, const RecruitHeroes& asked) {
  if (!reply.succeeded()) return std::nullopt;
  auto answer = readRecord<HeroesRecruited>(reply.dt);
  answer.asked = asked;
  answer.canUpStar = DataManager::checkCanUpStar(answer.heroes);
  DataManager::applyDrop({.heroes = answer.heroes});
  useWay(answer.kind, engine::json::at(reply.dt, "ti"));
  if (asked.kind == 1 && asked.times == 1) seen(News::recruiting);
  return answer;
}

// Currencies come with the profile, but tokens lie in the bag.
int exchanged(const ServerMessage& reply, const ExchangeOffer& offer) {
  if (!reply.succeeded()) return reply.rc;
  const auto answer = readRecord<OfferExchanged>(reply.dt);
  DataManager::applyDrop(answer.drop);
  if (answer.prestige) DataManager::setScore(*answer.prestige);
  if (offer.tokens)
    DataManager::removeToolListAfterMerge(KnownItem::shopToken, static_cast<int>(offer.tokens));
  return reply.rc;
}

bool bought(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::applyDrop(readRecord<Bought>(reply.dt).drop);
  return reply.succeeded();
}

TokenShopShown shown(const ServerMessage& reply) {
  const auto shop = readRecord<MysteryMallRecord>(reply.dt);
  if (shop.now) DataManager::saveServerSystemTimeAtStart(*shop.now);
  return {reply.rc, shop};
}

}  // namespace

MallProxy::MallProxy() {
  serve(Requests::MallProxy_getMallList, &MallProxy::getMallList, &MallProxy::getMallListRq);
  serve(Requests::MallProxy_getBuyGoods, "Mall.buy", bought);
  serve(Requests::MallProxy_getRecuit, "Tavern.draw", recruited);
  serve(Requests::MallProxy_refreshTokenShop, "MysteryMall.refresh", shown);
  serve(Requests::MallProxy_exchangeOffer, "MysteryMall.exchange", exchanged);
}

int MallProxy::getMallList(const NoData& /*ask*/) {
  return NetReqAct("Mall.getMallList", {{"tp", 1}});
}
bool MallProxy::getMallListRq(const ServerMessage& reply) {
  if (!engine::json::has(reply.dt, "ml")) return false;
  const Json& goods = engine::json::at(reply.dt, "ml");
  DataManager::saveUserToolDiscounts(false);  // the lists tell anew
  if (engine::json::whole(reply.dt, "tp") == 2) {
    DataManager::saveVipGoodList(goods);
  } else {
    DataManager::saveHeroGoodList(goods);
    DataManager::saveGoodList(goods);
  }
  return reply.succeeded();
}

}  // namespace client
