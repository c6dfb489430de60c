#pragma once

#include "client/net/Proxy.h"

namespace client {

class UpgradeStarProxy : public Proxy {
 public:
  UpgradeStarProxy();
};

}  // namespace client
