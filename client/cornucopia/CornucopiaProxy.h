#pragma once

#include "client/events/CornucopiaRequests.h"
#include "client/net/Proxy.h"

namespace client {

// What a bowl holds, by the currency's type.
ItemType currencyOf(Bowl bowl);

class CornucopiaProxy : public Proxy {
 public:
  CornucopiaProxy();

 private:
  int openBowl(const OpenBowl& ask);
  std::optional<BowlOpened> openBowlRq(const ServerMessage& reply);

  std::int64_t price_ = 0;  // of the bowl that is being opened: one at a time
};

}  // namespace client
