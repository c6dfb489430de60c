#pragma once

#include "client/events/RankListRequests.h"
#include "client/net/Proxy.h"

namespace client {

class RankListProxy : public Proxy {
 public:
  RankListProxy();
};

}  // namespace client
