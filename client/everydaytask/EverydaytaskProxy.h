#pragma once

#include "client/events/EverydaytaskRequests.h"
#include "client/net/Proxy.h"

namespace client {

class EverydaytaskProxy : public Proxy {
 public:
  EverydaytaskProxy();
};

}  // namespace client
