#pragma once

#include "client/net/Proxy.h"

namespace client {

class BagProxy : public Proxy {
 public:
  BagProxy();
};

}  // namespace client
