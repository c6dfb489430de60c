#pragma once

#include "client/net/Proxy.h"

namespace client {

// What the expedition asks of the server. How far the march has come, and who has which wounds, is
// kept in the store.
class ExpeditionProxy : public Proxy {
 public:
  ExpeditionProxy();
};

}  // namespace client
