#pragma once

#include "client/events/RankListEvents.h"
#include "client/events/Request.h"

namespace client {

inline void fields(Fields& field, ShowRanking& ask) { field("tp", ask.type, RankType::level); }

namespace Requests {
inline constexpr Request<ShowRanking, bool> RankListProxy_getRanks{"RankListProxy.getRanks"};
}  // namespace Requests

}  // namespace client
