#pragma once

#include "client/events/RankListRequests.h"
#include "client/net/Proxy.h"

namespace client {

class RankListProxy : public Proxy {
 public:
  RankListProxy();

 private:
  int getRanks(const ShowRanking& ask);
  bool getRanksRq(const ServerMessage& reply);
};

}  // namespace client
