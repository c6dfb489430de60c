#include "client/friends/FriendDialogs.h"

#include "client/components/Toast.h"
#include "client/store/PlainText.h"
#include "engine/base/Text.h"

namespace client {

SearchFriendView::SearchFriendView()
    : View("SearchFriendView", "friends.SearchFriendUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SearchFriendView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("sure_btn").onTap([this] {
    const std::string wanted = panel().editBox("wanted").text();
    if (wanted.empty()) return Tips("请输入玩家ID或姓名");
    Close();
    dispatchEvent(Events::Friends_Controller_FriendsProxy_searchUser,
                  {.id = engine::text::whole(wanted),
                   .name = wanted,
                   .kind = SearchUser::Buttons::ofStranger});
  });
}

MessageView::MessageView() : View("MessageView", "friends.MessageUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MessageView::update(const Addressee& to) {
  panel().text("name", to.userName);
  bindClose(panel().button("close_btn"));
  // It stays open until the server has taken the words.
  panel().button("send_btn").onTap([this, name = to.userName] {
    dispatchEvent(Events::Friends_Controller_FriendsView_MessageFriend,
                  {.name = name, .content = toEntities(panel().editBox("message").text())});
  });
}

}  // namespace client
