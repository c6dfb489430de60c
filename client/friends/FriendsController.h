#pragma once

#include "client/events/Controller.h"
#include "client/friends/FriendDialogs.h"
#include "client/friends/FriendsView.h"

namespace client {

class FriendsController : public Controller {
 public:
  void initListeners() override;

 private:
  void showFriends(const ShowFriends& ask);
  void reload();
  void praise(const WireId& player);
  void ignore(const WireId& applicant);
  void agree(const WireId& applicant);
  void add(const WireId& player);
  void remove(const WireId& player);
  void message(const MessageFriend& message);
  void search(const SearchUser& wanted);
  void find(const SearchUser& wanted);

  FriendsView friends_;
  SearchFriendView search_;
  MessageView message_;
};

}  // namespace client
