#include "client/mall/MallProxy.h"

#include "client/store/PlayerState.h"

namespace client {

MallProxy::MallProxy() {
  serve(Requests::MallProxy_getMallList, &MallProxy::getMallList, &MallProxy::getMallListRq);
  serve(Requests::MallProxy_getBuyGoods, "Mall.buy", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::applyDrop(readRecord<Bought>(reply.dt).drop);
    return reply.succeeded();
  });
  serve(Requests::MallProxy_refreshTokenShop, "MysteryMall.refresh",
        [](const ServerMessage& reply) {
          const auto shop = readRecord<MysteryMallRecord>(reply.dt);
          if (shop.now) DataManager::saveServerSystemTimeAtStart(*shop.now);
          return TokenShopShown{reply.rc, shop};
        });
  serve(Requests::MallProxy_exchangeOffer, &MallProxy::exchangeOffer, &MallProxy::exchangeOfferRq);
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

int MallProxy::exchangeOffer(const ExchangeOffer& ask) {
  tokens_ = ask.tokens;
  return NetReqAct("MysteryMall.exchange", writeRecord(ask));
}
// Currencies come with the profile, but tokens lie in the bag.
int MallProxy::exchangeOfferRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return reply.rc;
  const auto answer = readRecord<OfferExchanged>(reply.dt);
  DataManager::applyDrop(answer.drop);
  if (answer.prestige) DataManager::setScore(*answer.prestige);
  if (tokens_)
    DataManager::removeToolListAfterMerge(KnownItem::shopToken, static_cast<int>(tokens_));
  return reply.rc;
}

}  // namespace client
