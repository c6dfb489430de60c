#pragma once

#include "client/events/Event.h"

namespace client::Events {
inline constexpr Event<> Home_Controller_HomeView_Show{"Home_Controller_HomeView_Show"};
inline constexpr Event<> Home_Controller_HomeView_Close{"Home_Controller_HomeView_Close"};
inline constexpr Event<> Home_Controller_HomeView_Update{"Home_Controller_HomeView_Update"};
// The bars slide out of the corner; the town slides until the house of that picture stands in the
// window.
inline constexpr Event<> Home_Controller_HomeView_PopupButton{
    "Home_Controller_HomeView_PopupButton"};
inline constexpr Event<int> Home_Controller_HomeView_ShowHouse{
    "Home_Controller_HomeView_ShowHouse"};
inline constexpr Event<> Home_Controller_HomeView_Notifications{
    "Home_Controller_HomeView_Notifications"};
inline constexpr Event<> Home_Controller_NewMailView_Update{"Home_Controller_NewMailView_Update"};
inline constexpr Event<> Home_Controller_Remind_Receive_Chat_Message{
    "Home_Controller_Remind_Receive_Chat_Message"};
inline constexpr Event<> Home_Controller_Remind_Receive_GiftRemind{
    "Home_Controller_Remind_Receive_GiftRemind"};
}  // namespace client::Events
