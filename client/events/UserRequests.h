#pragma once

#include "client/events/Request.h"
#include "client/events/UserEvents.h"
#include "client/store/Record.h"

namespace client {

inline void fields(Fields& field, CreatePlayer& ask) {
  field("sh", ask.sex, 1);
  field("rn", ask.name);
}

// Why nobody is logged in, though all is well: "User.login", "User.reLogin".
namespace LoginCode {
inline constexpr int noPlayerYet = 2001, banned = 2002;
}

namespace Requests {
inline constexpr Request<CreatePlayer, int> UserProxy_create{
    "UserProxy.create"};  // answers the server's code
inline constexpr Request<NoData, bool> UserProxy_resumePower{"UserProxy.resumePower"};
}  // namespace Requests

}  // namespace client
