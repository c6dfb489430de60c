#pragma once

#include "client/events/FriendsRequests.h"
#include "client/net/Proxy.h"

namespace client {

class FriendsProxy : public Proxy {
 public:
  FriendsProxy();

 private:
  int getFriendList(const NoData& ask);
  bool getFriendListRq(const ServerMessage& reply);
  int ignore(const WireId& applicant);
  int agree(const WireId& applicant);
  bool agreeRq(const ServerMessage& reply);
  int addFriend(const WireId& player);
  Asked addFriendRq(const ServerMessage& reply);
  int removeFriend(const WireId& player);
  bool removeFriendRq(const ServerMessage& reply);
  int messageFriend(const PersonalMail& mail);
  int praiseFriend(const WireId& player);
  bool praiseFriendRq(const ServerMessage& reply);
  int searchFriend(const FindPlayer& ask);
  std::optional<PlayerDetailRecord> searchFriendRq(const ServerMessage& reply);
  bool succeeded(const ServerMessage& reply);
  void pushPraise(const ServerMessage& push);
};

}  // namespace client
