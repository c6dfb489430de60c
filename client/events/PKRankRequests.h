#pragma once

#include "client/events/PKRankEvents.h"
#include "client/events/Request.h"

namespace client {

// Asks whom the player is to meet. An empty record is sent; for NoData there would be none.
struct FindOpponent {};
inline void fields(Fields& /*field*/, FindOpponent& /*ask*/) {}

inline void fields(Fields& field, BuyDuels& ask) { field("buyNum", ask.num); }
inline void fields(Fields& field, ClaimDuelGift& ask) { field("winNum", ask.winCount); }

// Where the player stands among those with the longest streaks.
struct OwnStreak {
  int rank = 0;
  int best = 0;
};

// What the duel arena asks for goes into the store; most callers get the reply's code.
namespace Requests {
inline constexpr Request<FindOpponent, int> PKRankProxy_enter{"PKRankProxy.enter"};
inline constexpr Request<FindOpponent, int> PKRankProxy_refresh{"PKRankProxy.refresh"};
inline constexpr Request<BuyDuels, int> PKRankProxy_buyTime{"PKRankProxy.buyTime"};
inline constexpr Request<ClaimDuelGift, int> PKRankProxy_getGift{"PKRankProxy.getGift"};
inline constexpr Request<NoData, int> PKRankProxy_pkRecord{"PKRankProxy.pkRecord"};
inline constexpr Request<NoData, std::optional<OwnStreak>> PKRankProxy_scoreRank{
    "PKRankProxy.scoreRank"};
}  // namespace Requests

}  // namespace client
