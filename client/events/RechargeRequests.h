#pragma once

#include "client/events/RechargeEvents.h"
#include "client/events/Request.h"

namespace client {

namespace Requests {
// What ingots cost; answers whether the server agreed.
inline constexpr Request<NoData, bool> RechargeProxy_getRechargeList{
    "RechargeProxy.getRechargeList"};
}  // namespace Requests

}  // namespace client
