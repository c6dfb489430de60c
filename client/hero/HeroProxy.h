#pragma once

#include "client/events/HeroRequests.h"
#include "client/net/Proxy.h"

namespace client {

// What heroes ask of the server.
class HeroProxy : public Proxy {
 public:
  HeroProxy();

 private:
  int amend(const Formation& formation);
};

}  // namespace client
