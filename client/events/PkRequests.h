#pragma once

#include <optional>
#include <vector>

#include "client/events/PkEvents.h"
#include "client/events/Request.h"
#include "client/store/Ladder.h"

namespace client {

using Rivals = std::vector<PkPlayerRecord>;

inline constexpr int newRivalsPrice = 100;  // in copper

namespace Requests {
inline constexpr Request<NoData, Rivals> PkProxy_enter{"PkProxy.enter"};
inline constexpr Request<NoData, std::optional<Rivals>> PkProxy_refresh{"PkProxy.refresh"};
inline constexpr Request<NoData, Rivals> PkProxy_loadRank{"PkProxy.loadRank"};
inline constexpr Request<WireId, std::optional<PlayerDetailRecord>> PkProxy_userDetail{
    "PkProxy.userDetail"};
inline constexpr Request<BuyChallenge, int> PkProxy_buyChance{"PkProxy.buyChance"};  // its code
}  // namespace Requests

}  // namespace client
