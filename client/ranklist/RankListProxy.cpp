#include "client/ranklist/RankListProxy.h"

#include "client/store/PlayerState.h"

namespace client {

RankListProxy::RankListProxy() {
  serve(Requests::RankListProxy_getRanks, &RankListProxy::getRanks, &RankListProxy::getRanksRq);
}

int RankListProxy::getRanks(const ShowRanking& ask) {
  return NetReqAct("Rank.getRanks", writeRecord(ask));
}
bool RankListProxy::getRanksRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveRankList(reply.dt);
  return reply.succeeded();
}

}  // namespace client
