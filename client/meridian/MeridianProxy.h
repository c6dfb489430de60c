#pragma once

#include "client/events/Request.h"
#include "client/net/Proxy.h"

namespace client {

class MeridianProxy : public Proxy {
 public:
  MeridianProxy();
};

}  // namespace client
