#pragma once

#include "client/events/FriendsEvents.h"
#include "client/layer/View.h"

namespace client {

// Finds a player by his number or his name.
class SearchFriendView : public View {
 public:
  SearchFriendView();

 protected:
  void initUI() override;
};

// A few words that reach a friend as a private mail.
class MessageView : public View {
 public:
  MessageView();
  void update(const Addressee& to);
};

}  // namespace client
