#include "client/recharge/RechargeProxy.h"

#include "client/net/NetHttpReq.h"
#include "client/store/Payments.h"

namespace client {

RechargeProxy::RechargeProxy() {
  serve(Requests::RechargeProxy_getRechargeList, "System.goldSetList",
        [](const ServerMessage& reply) {
          if (reply.succeeded()) DataManager::saveGoldSetList(engine::json::at(reply.dt, "gss"));
          return reply.succeeded();
        });
}

void RechargeProxy::createOrder(const GoldSetRecord& package,
                                std::function<void(const HttpData&)> done) {
  engine::WebValues order = NetHttpReq::tradeOrder(package.money, package.title);
  order.emplace_back("waresId", std::to_string(package.id));
  createHTTPRequest(NetHttpReq::createOrderPath, std::move(order), std::move(done));
}

}  // namespace client
