/*
 * Declares the bowls' proxy; `opened` is static and needs only the reply and the request.
 */
#pragma once

#include "client/events/CornucopiaRequests.h"
#include "client/net/Proxy.h"

namespace client {

class CornucopiaProxy : public Proxy {
 public:
  CornucopiaProxy();

 private:
  static std::optional<BowlOpened> opened(const ServerMessage& reply, const OpenBowl& asked);
};

}  // namespace client
