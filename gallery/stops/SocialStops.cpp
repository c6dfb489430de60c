#include "client/events/ChatEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/MailEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

void chat() {
  DataManager::saveChatMessage({"孟获", 42, 3, "谁还有多的招募令？我拿铜钱换，少一枚都行。"});
  DataManager::saveChatMessage({"云中客", 60, 7, "来桃林，我带你&lt;打过去&gt;。"});
  DataManager::saveChatMessage(
      {.username = "系统消息", .content = "阿余在论剑中连胜十场！", .fromSystem = true});
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
}

}  // namespace

void SocialStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {{"MailView", ViewType::dialog, open(Events::Mail_Controller_MailView_Show)},
       {"SystemMailView",
        ViewType::dialog,
        open(Events::Mail_Controller_MailView_Show),
        "",
        {"cell 1"}},
       {"PrivateMailView",
        ViewType::dialog,
        open(Events::Mail_Controller_MailView_Show, ShowMail{MailTab::personal}),
        "",
        {"cell 1"}},
       {"FriendsView", ViewType::panel, open(Events::Friends_Controller_FriendsView_Show)},
       {"FriendsView", ViewType::panel,
        open(Events::Friends_Controller_FriendsView_Show, ShowFriends{FriendsTab::applications}),
        "friend_applications"},
       {"FriendsView", ViewType::panel,
        open(Events::Friends_Controller_FriendsView_Show, ShowFriends{FriendsTab::notices}),
        "friend_notices"},
       {"SearchFriendView", ViewType::dialog,
        open(Events::Friends_Controller_SearchFriendView_Show)},
       {"MessageView", ViewType::dialog,
        open(Events::Friends_Controller_MessageView_Show, Addressee{"孟获", WireId(900001)})},
       {"ChatView", ViewType::dialog, chat}});
}

}  // namespace gallery
