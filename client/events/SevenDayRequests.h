#pragma once

#include "client/events/Request.h"
#include "client/events/SevenDayEvents.h"

namespace client {

inline void fields(Fields& field, ClaimDay& ask) { field("day", ask.day); }

// Both tell whether the server agreed; what it sent is in the store then.
namespace Requests {
inline constexpr Request<NoData, bool> SevenDayProxy_getLoginReward{"SevenDayProxy.getLoginReward"};
inline constexpr Request<ClaimDay, bool> SevenDayProxy_recieve{"SevenDayProxy.recieve"};
}  // namespace Requests

}  // namespace client
