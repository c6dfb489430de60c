#pragma once

#include "client/events/ArenaRequests.h"
#include "client/net/Proxy.h"

namespace client {

class TournamentProxy : public Proxy {
 public:
  TournamentProxy();

 private:
  int report(const TournamentReport& ask);
  bool reportRq(const ServerMessage& reply);
  int userDetail(const std::string& name);
  std::optional<PlayerDetailRecord> userDetailRq(const ServerMessage& reply);

  void pushStatus(const ServerMessage& push);
  void pushMsg(const ServerMessage& push);
};

}  // namespace client
