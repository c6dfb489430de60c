#pragma once

#include <optional>
#include <string>

#include "client/events/FriendsEvents.h"
#include "client/events/Request.h"
#include "client/store/PlayerDetail.h"

namespace client {

struct PersonalMail {
  std::string name;
  std::string content;
};
inline void fields(Fields& field, PersonalMail& mail) {
  field("name", mail.name);
  field("content", mail.content);
}

struct FindPlayer {
  std::optional<std::int64_t> id;
  std::string name;
};
inline void fields(Fields& field, FindPlayer& ask) {
  field("pid", ask.id);
  field("un", ask.name);
}

// How a request for friendship went: the other may still be sulking over an ignored one.
enum class Asked { refused, sent, tooSoon };

// Most answer whether the server agreed.
namespace Requests {
inline constexpr Request<NoData, bool> FriendsProxy_getFriendList{"FriendsProxy.getFriendList"};
inline constexpr Request<WireId, bool> FriendsProxy_ignore{"FriendsProxy.ignore"};
inline constexpr Request<WireId, bool> FriendsProxy_agree{"FriendsProxy.agree"};
inline constexpr Request<WireId, Asked> FriendsProxy_addFriend{"FriendsProxy.addFriend"};
inline constexpr Request<WireId, bool> FriendsProxy_removeFriend{"FriendsProxy.removeFriend"};
inline constexpr Request<PersonalMail, bool> FriendsProxy_messageFriend{
    "FriendsProxy.messageFriend"};
inline constexpr Request<WireId, bool> FriendsProxy_praiseFriend{"FriendsProxy.praiseFriend"};
inline constexpr Request<FindPlayer, std::optional<PlayerDetailRecord>> FriendsProxy_searchFriend{
    "FriendsProxy.searchFriend"};
}  // namespace Requests

}  // namespace client
