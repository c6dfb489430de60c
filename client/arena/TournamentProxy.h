#pragma once

#include "client/events/ArenaRequests.h"
#include "client/net/Proxy.h"

namespace client {

class TournamentProxy : public Proxy {
 public:
  TournamentProxy();

 private:
  int enter(const NoData& ask);
  int signUp(const NoData& ask);
  int endCoolDown(const NoData& ask);
  int bet(const BetOnFinalist& ask);
  int report(const TournamentReport& ask);
  bool done(const ServerMessage& reply);

  int history(const NoData& ask);
  std::vector<ContestHistoryRecord> historyRq(const ServerMessage& reply);
  int userDetail(const std::string& name);
  std::optional<PlayerDetailRecord> userDetailRq(const ServerMessage& reply);

  void pushStatus(const ServerMessage& push);
  void pushMsg(const ServerMessage& push);
};

}  // namespace client
