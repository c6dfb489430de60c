#pragma once

#include "client/net/Proxy.h"

namespace client {

// What the resource dungeons ask of the server. All of it is told by the answers alone: the store
// keeps nothing.
class ResourcePassProxy : public Proxy {
 public:
  ResourcePassProxy();
};

}  // namespace client
