#include "client/mall/MallProxy.h"

#include "client/store/PlayerState.h"

namespace client {

MallProxy::MallProxy() {
  serve(Requests::MallProxy_getMallList, &MallProxy::getMallList, &MallProxy::getMallListRq);
  serve(Requests::MallProxy_getBuyGoods, "Mall.buy", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::applyDrop(readRecord<Bought>(reply.dt).drop);
    return reply.succeeded();
  });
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
