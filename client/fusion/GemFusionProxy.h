#pragma once

#include "client/events/FusionRequests.h"
#include "client/net/Proxy.h"

namespace client {

// Books what a fusion has taken and made.
std::optional<GemsFused> bookFusion(const ServerMessage& reply, const FuseGems& ask);

// Gems fuse in two places, with charms and without; both ask the same of the server.
template <const auto& request>
class GemFusionProxy : public Proxy {
 public:
  GemFusionProxy() { serve(request, "Stone.upgradeStone", bookFusion); }
};

}  // namespace client
