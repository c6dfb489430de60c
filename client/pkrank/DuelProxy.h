#pragma once

#include "client/events/PKRankRequests.h"
#include "client/net/Proxy.h"

namespace client {

class DuelProxy : public Proxy {
 public:
  DuelProxy();
};

}  // namespace client
