#include "client/ranklist/RankListProxy.h"

#include "client/store/Leaderboards.h"

namespace client {

RankListProxy::RankListProxy() {
  serve(Requests::RankListProxy_getRanks, "Rank.getRanks", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::saveRankList(reply.dt);
    return reply.succeeded();
  });
}

}  // namespace client
