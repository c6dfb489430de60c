#pragma once

#include "client/net/Proxy.h"

namespace client {

class CarnivalProxy : public Proxy {
 public:
  CarnivalProxy();
};

}  // namespace client
