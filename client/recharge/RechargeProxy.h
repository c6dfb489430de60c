#pragma once

#include "client/events/RechargeRequests.h"
#include "client/net/Proxy.h"
#include "client/net/WebApi.h"

namespace client {

class RechargeProxy : public Proxy {
 public:
  RechargeProxy();

  // The web API takes the order, the partner's service takes the money.
  static void createOrder(const GoldSetRecord& package, std::function<void(const HttpData&)> done);
};

}  // namespace client
