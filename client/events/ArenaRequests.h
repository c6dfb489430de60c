#pragma once

#include <optional>
#include <vector>

#include "client/events/ArenaEvents.h"
#include "client/events/Request.h"
#include "client/store/PlayerDetail.h"
#include "client/store/Tournament.h"

namespace client {

struct BetOnFinalist {
  int place = 0;
};
inline void fields(Fields& field, BetOnFinalist& ask) { field("ind", ask.place); }

// What they change comes as a status; the answer only says whether it was done.
namespace Requests {
inline constexpr Request<NoData, bool> ArenaProxy_enter{"ArenaProxy.enter"};
inline constexpr Request<NoData, bool> ArenaProxy_reg{"ArenaProxy.reg"};
inline constexpr Request<NoData, bool> ArenaProxy_endCoolTime{"ArenaProxy.endCoolTime"};
inline constexpr Request<BetOnFinalist, bool> ArenaProxy_bet{"ArenaProxy.bet"};
inline constexpr Request<TournamentReport, bool> ArenaProxy_getReport{"ArenaProxy.getReport"};
inline constexpr Request<NoData, std::vector<ContestHistoryRecord>> ArenaProxy_getHistorys{
    "ArenaProxy.getHistorys"};
inline constexpr Request<std::string, std::optional<PlayerDetailRecord>> ArenaProxy_userDetail{
    "ArenaProxy.userDetail"};
}  // namespace Requests

}  // namespace client
