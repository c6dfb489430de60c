#pragma once

#include "client/events/MallRequests.h"
#include "client/events/TokenShopRequests.h"
#include "client/net/Proxy.h"

namespace client {

class MallProxy : public Proxy {
 public:
  MallProxy();

 private:
  int getMallList(const NoData&);
  bool getMallListRq(const ServerMessage& reply);
};

}  // namespace client
