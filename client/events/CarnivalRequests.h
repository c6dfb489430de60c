#pragma once

#include "client/events/CarnivalEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

inline void fields(Fields& field, ClaimLevelGift& ask) { field("level", ask.level); }
inline void fields(Fields& field, Contact& contact) {
  field("qq", contact.qq);
  field("mobile", contact.mobile);
}

struct LevelGiftTaken {
  Drop drop;
};
inline void fields(Fields& field, LevelGiftTaken& answer) { field("bo", answer.drop); }

namespace Requests {
// What came, and is in the store by then; nothing when the server refused.
inline constexpr Request<ClaimLevelGift, std::optional<Drop>> CarnivalProxy_getGift{
    "CarnivalProxy.getGift"};
inline constexpr Request<Contact, bool> CarnivalProxy_upLoad{"CarnivalProxy.upLoad"};
}  // namespace Requests

}  // namespace client
