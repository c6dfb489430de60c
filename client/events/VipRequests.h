#pragma once

#include "client/events/Request.h"
#include "client/events/VipEvents.h"
#include "client/store/Items.h"

namespace client {

struct AskGiftState {
  int type = 1;  // the VIP's gift of the day
};
inline void fields(Fields& field, AskGiftState& ask) { field("tp", ask.type); }

struct VipGiftClaimed {
  Drop drop;
};
inline void fields(Fields& field, VipGiftClaimed& answer) { field("dr", answer.drop); }

// Both answer whether the server agreed.
namespace Requests {
inline constexpr Request<AskGiftState, bool> VipProxy_getGiftStatus{"VipProxy.getGiftStatus"};
inline constexpr Request<NoData, bool> VipProxy_ReceiveVipGiftBag{"VipProxy.ReceiveVipGiftBag"};
}  // namespace Requests

}  // namespace client
