#pragma once

#include <functional>
#include <optional>
#include <string>

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

enum class FriendsTab { friends = 1, applications = 2, notices = 3 };
struct ShowFriends {
  FriendsTab tab = FriendsTab::friends;
};

// Whom to write to.
struct Addressee {
  std::string userName;
  WireId userId;
};

struct MessageFriend {
  std::string name;
  std::string content;
  std::function<void()> arrived;  // the server has taken it
};

// Somebody whose line-up is wanted, by his number or his name.
struct SearchUser {
  enum class Buttons { none = 0, ofFriend = 1, ofStranger = 2 };  // on the screen that opens
  std::optional<std::int64_t> id;
  std::string name;
  Buttons kind = Buttons::none;
  std::string heroName;
};

namespace Events {
inline constexpr Event<ShowFriends> Friends_Controller_FriendsView_Show{
    "Friends_Controller_FriendsView_Show"};
inline constexpr Event<> Friends_Controller_SearchFriendView_Show{
    "Friends_Controller_SearchFriendView_Show"};
inline constexpr Event<Addressee> Friends_Controller_MessageView_Show{
    "Friends_Controller_MessageView_Show"};
inline constexpr Event<WireId> Friends_Controller_FriendsView_Ignore{
    "Friends_Controller_FriendsView_Ignore"};
inline constexpr Event<WireId> Friends_Controller_FriendsView_AgreeFriend{
    "Friends_Controller_FriendsView_AgreeFriend"};
inline constexpr Event<WireId> Friends_Controller_FriendsView_AddFriend{
    "Friends_Controller_FriendsView_AddFriend"};
inline constexpr Event<WireId> Friends_Controller_FriendsView_RemoveFriend{
    "Friends_Controller_FriendsView_RemoveFriend"};
inline constexpr Event<MessageFriend> Friends_Controller_FriendsView_MessageFriend{
    "Friends_Controller_FriendsView_MessageFriend"};
inline constexpr Event<WireId> Friends_Controller_FriendsProxy_PraiseFriend{
    "Friends_Controller_FriendsProxy_PraiseFriend"};
inline constexpr Event<> Friends_Controller_FriendsView_RefreshNoti{
    "Friends_Controller_FriendsView_RefreshNoti"};
inline constexpr Event<SearchUser> Friends_Controller_FriendsProxy_searchUser{
    "Friends_Controller_FriendsProxy_searchUser"};
}  // namespace Events

}  // namespace client
