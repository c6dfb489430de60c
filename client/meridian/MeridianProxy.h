#pragma once

#include "client/events/Request.h"
#include "client/net/Proxy.h"

namespace client {

class MeridianProxy : public Proxy {
 public:
  MeridianProxy();

 private:
  int enter(const NoData&);
  bool enterRq(const ServerMessage& reply);
};

}  // namespace client
