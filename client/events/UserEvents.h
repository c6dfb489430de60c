#pragma once

#include <string>

#include "client/events/Event.h"

namespace client {

struct CreatePlayer {
  static constexpr int createdAlready = 2006;  // a code

  int sex = 1;  // 1 man, 2 woman
  std::string name;
};

namespace Events {
inline constexpr Event<> User_Controller_UserInfoView_Show{"User_Controller_UserInfoView_Show"};
inline constexpr Event<> User_Controller_UserProxy_resumePower{
    "User_Controller_UserProxy_resumePower"};
inline constexpr Event<> User_Controller_CreateView_Show{"User_Controller_CreateView_Show"};
inline constexpr Event<CreatePlayer> User_Controller_UserProxy_Create{
    "User_Controller_UserProxy_Create"};
// The login's data are in the store.
inline constexpr Event<> Data_Ready{"Data_Ready"};
// Midnight has passed: what a screen shows of the day is yesterday's.
inline constexpr Event<> Data_NewDay{"Data_NewDay"};
}  // namespace Events

}  // namespace client
