#pragma once

#include <vector>

#include "client/events/Request.h"
#include "client/events/ThousandRankEvents.h"

namespace client {

// Why a player gets no rival, and why the mode is closed.
namespace PointsCode {
inline constexpr int queuedAlready = 2001;
inline constexpr int tooEarly = 2001, over = 2002;
}  // namespace PointsCode

namespace Requests {
inline constexpr Request<NoData, int> ThousandRankProxy_enterThousandView{
    "ThousandRankProxy.enterThousandView"};  // its code, as of the next three
inline constexpr Request<NoData, int> ThousandRankProxy_enterGetAward{
    "ThousandRankProxy.enterGetAward"};
inline constexpr Request<NoData, int> ThousandRankProxy_searchRival{
    "ThousandRankProxy.searchRival"};
inline constexpr Request<NoData, int> ThousandRankProxy_outTheRival{
    "ThousandRankProxy.outTheRival"};
inline constexpr Request<ClaimPack, bool> ThousandRankProxy_getAward{"ThousandRankProxy.getAward"};
inline constexpr Request<NoData, bool> ThousandRankProxy_getThousandTeamData{
    "ThousandRankProxy.getThousandTeamData"};
inline constexpr Request<MoveInTeam, bool> ThousandRankProxy_changePos{
    "ThousandRankProxy.changePos"};
}  // namespace Requests

}  // namespace client
