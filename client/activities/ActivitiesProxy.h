#pragma once

#include "client/net/Proxy.h"

namespace client {

class ActivitiesProxy : public Proxy {
 public:
  ActivitiesProxy();
};

}  // namespace client
