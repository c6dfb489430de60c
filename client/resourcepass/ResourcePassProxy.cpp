#include "client/resourcepass/ResourcePassProxy.h"

#include "client/events/ResourcePassRequests.h"

namespace client {
namespace {

// Nothing when the server refuses; a dungeon whose day is over is left.
template <class Answer>
std::optional<Answer> taken(const ServerMessage& reply) {
  if (reply.succeeded()) return readRecord<Answer>(reply.dt);
  if (reply.rc == DungeonCode::closed)
    dispatchEvent(Events::ResourcePass_Controller_ResourcePassView_TimeOver);
  return std::nullopt;
}

}  // namespace

ResourcePassProxy::ResourcePassProxy() {
  serve(Requests::ResourcePassProxy_chooseDifficulty, "Resource.show", taken<DungeonEntry>);
  serve(Requests::ResourcePassProxy_passMap, "Resource.showJd", taken<DungeonMap>);
  serve(Requests::ResourcePassProxy_buyTimes, "Resource.buyNum", taken<DungeonAttemptBought>);
  serve(Requests::ResourcePassProxy_enterFreshStar, "Resource.startShow", taken<StageStars>);
  serve(Requests::ResourcePassProxy_freshStar, "Resource.startUp", taken<StageStars>);
  serve(Requests::ResourcePassProxy_freshFiveStar, "Resource.startOneKey", taken<StageStars>);
  serve(Requests::ResourcePassProxy_resetMap, "Resource.reset", taken<DungeonEntry>);
}

}  // namespace client
