#include "client/friends/FriendsProxy.h"

#include "client/core/News.h"
#include "client/store/PlayerState.h"

namespace client {

using engine::json::at;

FriendsProxy::FriendsProxy() {
  using Self = FriendsProxy;
  serve(Requests::FriendsProxy_getFriendList, &Self::getFriendList, &Self::getFriendListRq);
  serve(Requests::FriendsProxy_ignore, &Self::ignore, &Self::succeeded);
  serve(Requests::FriendsProxy_agree, &Self::agree, &Self::agreeRq);
  serve(Requests::FriendsProxy_addFriend, &Self::addFriend, &Self::addFriendRq);
  serve(Requests::FriendsProxy_removeFriend, &Self::removeFriend, &Self::removeFriendRq);
  serve(Requests::FriendsProxy_messageFriend, &Self::messageFriend, &Self::succeeded);
  serve(Requests::FriendsProxy_praiseFriend, &Self::praiseFriend, &Self::praiseFriendRq);
  serve(Requests::FriendsProxy_searchFriend, &Self::searchFriend, &Self::searchFriendRq);
  takePush("Friend.pushPraise", &Self::pushPraise);
}

bool FriendsProxy::succeeded(const ServerMessage& reply) { return reply.succeeded(); }

int FriendsProxy::getFriendList(const NoData& /*ask*/) { return NetReqAct("Friend.enter"); }
bool FriendsProxy::getFriendListRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  DataManager::saveFriendList(at(reply.dt, "ufl"));
  DataManager::saveFriendApplyList(at(reply.dt, "frl"));
  if (engine::json::has(reply.dt, "num"))
    DataManager::savePraiseTime(engine::json::small(reply.dt, "num"));
  return true;
}

int FriendsProxy::ignore(const WireId& applicant) {
  return NetReqAct("Friend.ignoreAddFriend", {{"suid", applicant.sent()}});
}

int FriendsProxy::agree(const WireId& applicant) {
  return NetReqAct("Friend.approveAddFriend", {{"suid", applicant.sent()}});
}
bool FriendsProxy::agreeRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveFriendList(at(reply.dt, "ufl"));
  return reply.succeeded();
}

int FriendsProxy::addFriend(const WireId& player) {
  return NetReqAct("Friend.sendRequest", {{"tuid", player.sent()}});
}
Asked FriendsProxy::addFriendRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return Asked::refused;
  return engine::json::whole(reply.dt, "cd") > 0 ? Asked::tooSoon : Asked::sent;
}

int FriendsProxy::removeFriend(const WireId& player) {
  return NetReqAct("Friend.removeFriend", {{"fuid", player.sent()}});
}
bool FriendsProxy::removeFriendRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::removeFriend(WireId(at(reply.dt, "loid")));
  return reply.succeeded();
}

int FriendsProxy::messageFriend(const PersonalMail& mail) {
  return NetReqAct("Email.sendPersonalMail", writeRecord(mail));
}

int FriendsProxy::praiseFriend(const WireId& player) {
  return NetReqAct("Friend.praise", {{"puid", player.sent()}});
}
bool FriendsProxy::praiseFriendRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::updatePraiseTime();
  return reply.succeeded();
}

int FriendsProxy::searchFriend(const FindPlayer& ask) {
  return NetReqAct("Friend.getUserInfo", writeRecord(ask));
}
std::optional<PlayerDetailRecord> FriendsProxy::searchFriendRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  return readRecord<PlayerDetailRecord>(reply.dt);
}

void FriendsProxy::pushPraise(const ServerMessage& push) {
  DataManager::addFriendMessage(
      {engine::json::text(push.dt, "sender"), FriendMessageRecord::Kind::praise});
  arrived(News::praise);
  dispatchEvent(Events::Friends_Controller_FriendsView_RefreshNoti);
}

}  // namespace client
