#pragma once

#include "client/events/SevenDayRequests.h"
#include "client/net/Proxy.h"

namespace client {

class SevenDayProxy : public Proxy {
 public:
  SevenDayProxy();
};

}  // namespace client
