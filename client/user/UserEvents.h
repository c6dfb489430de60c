#pragma once

#include <string>

#include "client/core/Event.h"
#include "client/net/Request.h"
#include "client/store/Record.h"

namespace client {

struct CreatePlayer {
  int sex = 1;  // 1 man, 2 woman
  std::string name;
};
template <class Visitor>
void fields(Visitor& field, CreatePlayer& ask) {
  field("sh", ask.sex, 1);
  field("rn", ask.name);
}

struct ResumePower {};

namespace Events {
inline constexpr Event<> User_Controller_UserInfoView_Show{"User_Controller_UserInfoView_Show"};
inline constexpr Event<> User_Controller_UserProxy_resumePower{
    "User_Controller_UserProxy_resumePower"};
inline constexpr Event<> User_Controller_CreateView_Show{"User_Controller_CreateView_Show"};
inline constexpr Event<CreatePlayer> User_Controller_UserProxy_Create{
    "User_Controller_UserProxy_Create"};
// The login's data are in the store.
inline constexpr Event<> Data_Ready{"Data_Ready"};
}  // namespace Events

namespace Requests {
inline constexpr Request<CreatePlayer, int> UserProxy_create{
    "UserProxy.create"};  // answers the server's code
inline constexpr Request<ResumePower, bool> UserProxy_resumePower{"UserProxy.resumePower"};
}  // namespace Requests

// The question before stamina is bought.
std::string powerOffer();

}  // namespace client
