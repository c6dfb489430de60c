#pragma once

#include "client/events/ArenaRequests.h"
#include "client/net/Proxy.h"

namespace client {

class TournamentProxy : public Proxy {
 public:
  TournamentProxy();

 private:
  int report(const TournamentReport& ask);

  void pushStatus(const ServerMessage& push);
  void pushMsg(const ServerMessage& push);
};

}  // namespace client
