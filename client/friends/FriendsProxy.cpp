#include "client/friends/FriendsProxy.h"

#include "client/core/News.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"

namespace client {

using engine::json::at;

namespace {

bool listed(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::saveFriendList(at(reply.dt, "ufl"));
  DataManager::saveFriendApplyList(at(reply.dt, "frl"));
  if (engine::json::has(reply.dt, "num"))
    DataManager::savePraiseTime(engine::json::small(reply.dt, "num"));
  return true;
}

bool agreed(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveFriendList(at(reply.dt, "ufl"));
  return reply.succeeded();
}

Asked asked(const ServerMessage& reply) {
  if (!reply.succeeded()) return Asked::refused;
  return engine::json::whole(reply.dt, "cd") > 0 ? Asked::tooSoon : Asked::sent;
}

bool removed(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::removeFriend(WireId(at(reply.dt, "loid")));
  return reply.succeeded();
}

bool praised(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::updatePraiseTime();
  return reply.succeeded();
}

}  // namespace

FriendsProxy::FriendsProxy() {
  serve(Requests::FriendsProxy_getFriendList, "Friend.enter", listed);
  serve(Requests::FriendsProxy_ignore, {"Friend.ignoreAddFriend", "suid"});
  serve(Requests::FriendsProxy_agree, {"Friend.approveAddFriend", "suid"}, agreed);
  serve(Requests::FriendsProxy_addFriend, {"Friend.sendRequest", "tuid"}, asked);
  serve(Requests::FriendsProxy_removeFriend, {"Friend.removeFriend", "fuid"}, removed);
  serve(Requests::FriendsProxy_messageFriend, "Email.sendPersonalMail");
  serve(Requests::FriendsProxy_praiseFriend, {"Friend.praise", "puid"}, praised);
  serve(Requests::FriendsProxy_searchFriend, "Friend.getUserInfo");
  takePush("Friend.pushPraise", &FriendsProxy::pushPraise);
}

void FriendsProxy::pushPraise(const ServerMessage& push) {
  DataManager::addFriendMessage(
      {engine::json::text(push.dt, "sender"), FriendMessageRecord::Kind::praise});
  arrived(News::praise);
  dispatchEvent(Events::Friends_Controller_FriendsView_RefreshNoti);
}

}  // namespace client
