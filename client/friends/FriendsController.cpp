#include "client/friends/FriendsController.h"

#include "client/components/Toast.h"
#include "client/core/News.h"
#include "client/events/FriendsRequests.h"
#include "client/events/PkEvents.h"
#include "client/store/Social.h"

namespace client {

void FriendsController::initListeners() {
  addEventListener(Events::Friends_Controller_FriendsView_Show, &FriendsController::showFriends);
  keepsCurrent(friends_, &FriendsController::reload);
  opens(Events::Friends_Controller_SearchFriendView_Show, search_);
  opens(Events::Friends_Controller_MessageView_Show, message_);
  addEventListener(Events::Friends_Controller_FriendsView_Ignore, &FriendsController::ignore);
  addEventListener(Events::Friends_Controller_FriendsView_AgreeFriend, &FriendsController::agree);
  addEventListener(Events::Friends_Controller_FriendsView_AddFriend, &FriendsController::add);
  addEventListener(Events::Friends_Controller_FriendsView_RemoveFriend, &FriendsController::remove);
  addEventListener(Events::Friends_Controller_FriendsView_MessageFriend,
                   &FriendsController::message);
  addEventListener(Events::Friends_Controller_FriendsProxy_PraiseFriend,
                   &FriendsController::praise);
  refreshes(Events::Friends_Controller_FriendsView_RefreshNoti, friends_, &FriendsView::showNews);
  addEventListener(Events::Friends_Controller_FriendsProxy_searchUser, &FriendsController::search);
}

void FriendsController::showFriends(const ShowFriends& ask) {
  friends_.Show();
  seen(News::friendRequest);
  seen(News::praise);
  sendReq(Requests::FriendsProxy_getFriendList, {}, [this, ask](bool succeeded) {
    if (succeeded && friends_.isShow()) friends_.update(ask.tab);
  });
}

void FriendsController::reload() { friends_.load(); }

void FriendsController::praise(const WireId& player) {
  sendReq(Requests::FriendsProxy_praiseFriend, player, [this, player](bool succeeded) {
    if (!succeeded) return;
    Tips("点赞成功,体力+1");
    DataManager::updateFriendsPraiseStatus(player);
    if (friends_.isShow()) friends_.praised(player);
  });
}

void FriendsController::ignore(const WireId& applicant) {
  sendReq(Requests::FriendsProxy_ignore, applicant, [this, applicant](bool succeeded) {
    if (!succeeded) return;
    Tips("已忽略该好友申请");
    DataManager::removeFriendApply(applicant);
    if (friends_.isShow()) friends_.refresh();
  });
}

void FriendsController::agree(const WireId& applicant) {
  sendReq(Requests::FriendsProxy_agree, applicant, [this, applicant](bool succeeded) {
    if (!succeeded) return;
    Tips("成功添加好友");
    DataManager::removeFriendApply(applicant);
    if (friends_.isShow()) friends_.refresh();
  });
}

void FriendsController::add(const WireId& player) {
  sendReq(Requests::FriendsProxy_addFriend, player, [](Asked went) {
    if (went == Asked::refused) return;
    dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_Close);
    Tips(went == Asked::tooSoon ? "对方已忽略您的好友请求，请在48小时后再次申请"
                                : "好友申请已发出，请等待对方确认！");
  });
}

void FriendsController::remove(const WireId& player) {
  sendReq(Requests::FriendsProxy_removeFriend, player, [this](bool succeeded) {
    if (!succeeded) return;
    Tips("删除好友成功");
    if (friends_.isShow()) friends_.refresh();
    dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_Close);
  });
}

void FriendsController::message(const MessageFriend& message) {
  sendReq(Requests::FriendsProxy_messageFriend, {message.name, message.content},
          [this, arrived = message.arrived](bool succeeded) {
            if (!succeeded) return;
            Tips("发送成功");
            if (arrived) arrived();
            message_.Close();
          });
}

// Nobody is offered a friend as a stranger: the list must have come before.
void FriendsController::search(const SearchUser& wanted) {
  if (wanted.kind != SearchUser::Buttons::ofStranger || DataManager::getPraiseTime() >= 0)
    return find(wanted);
  sendReq(Requests::FriendsProxy_getFriendList, {}, [this, wanted](bool) { find(wanted); });
}

void FriendsController::find(const SearchUser& wanted) {
  sendReq(Requests::FriendsProxy_searchFriend, {wanted.id, wanted.name},
          [wanted](const std::optional<PlayerDetailRecord>& player) {
            if (player)
              dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_SearchShow,
                            {*player, wanted.kind, wanted.heroName});
          });
}

}  // namespace client
