#include "client/events/ChatEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/MailEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr const char* longName = "欧阳子虚公子";

void chat() {
  DataManager::saveChatMessage({"孟获", 42, 3, "谁还有多的招募令？我拿铜钱换，少一枚都行。"});
  DataManager::saveChatMessage({"云中客", 60, 7, "来桃林，我带你<打过去>。"});
  DataManager::saveChatMessage(
      {.username = "系统消息", .content = "阿余在论剑中连胜十场！", .fromSystem = true});
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
}

void crowdedChat() {
  for (int i = 0; i < 50; ++i)
    DataManager::saveChatMessage({i % 9 == 0 ? "GM" : longName, 120, i % 18,
                                  "这句话不多不少二十五个字，正好写满，一个也不能再加了。"});
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
}

void manyNotices() {
  for (int i = 0; i < 20; ++i)
    DataManager::addFriendMessage({longName, FriendMessageRecord::Kind::praise});
  dispatchEvent(Events::Friends_Controller_FriendsView_Show, {FriendsTab::notices});
}

// As many as a list holds, each as long as it can be.
Json people() {
  Json all = Json::array();
  for (int i = 0; i < 60; ++i)
    all.push_back({{"uid", i + 1},
                   {"name", longName},
                   {"level", 120},
                   {"vip", 17 - i % 18},
                   {"shid", i == 3 ? 5 : 999901 + i % 2},
                   {"ccp", 12345678},
                   {"ipd", i % 2},
                   {"iol", i % 3 == 0 ? 1 : 0}});
  return all;
}

Json mails() {
  Json all = Json::array();
  Json things = Json::array();
  for (const auto& [type, id] : {std::pair(2001, 20033),
                                 {3001, 1044},
                                 {5001, 50001},
                                 {1001, 100006},
                                 {11001, 11003},
                                 {1, 1}})
    things.push_back({{"tt", type}, {"tid", id}, {"cnt", 12345}});
  std::string text;
  for (int i = 0; i < 12; ++i) text += "少侠，信很长，请慢慢看，看完还有。";
  for (int i = 0; i < 50; ++i)
    all.push_back({{"mid", i + 1},
                   {"tp", 1 + i % 2},
                   {"tt", i % 2 ? "您在千人斩中获得第一名，请领取奖励" : "【欧阳子虚公】的来信"},
                   {"content", text},
                   {"ct", 1'800'000'000'000},
                   {"st", i < 4 ? 0 : 1},
                   {"rst", i < 8 ? 0 : 1},
                   {"tls", i % 2 ? things : Json()}});
  return all;
}

}  // namespace

void SocialStops(Stops& tour) {
  const Json nobody{{"ufl", Json::array()}, {"frl", Json::array()}, {"num", 30}};
  const Json everybody{{"ufl", people()}, {"frl", people()}, {"num", 29}};
  const Json fullBox{{"ems", mails()}};
  tour.inTown.insert(
      tour.inTown.end(),
      {{.view = "MailView",  // before any letter is held
        .type = ViewType::dialog,
        .open = open(Events::Mail_Controller_MailView_Show),
        .picture = "mails_none",
        .says = {{"Email.getList", {{"ems", Json::array()}}}}},
       {"MailView", ViewType::dialog, open(Events::Mail_Controller_MailView_Show)},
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
       {"MessageView", ViewType::dialog,
        open(Events::Friends_Controller_MessageView_Show, Addressee{longName, WireId(900001)}),
        "message_long_name"},
       {"ChatView", ViewType::dialog, open(Events::Chat_Controller_ChatView_Show), "chat_empty"},
       {"ChatView", ViewType::dialog, chat},
       {"ChatView", ViewType::dialog, crowdedChat, "chat_full"},
       {.view = "FriendsView",
        .type = ViewType::panel,
        .open = open(Events::Friends_Controller_FriendsView_Show),
        .picture = "friends_none",
        .says = {{"Friend.enter", nobody}}},
       {.view = "FriendsView",
        .type = ViewType::panel,
        .open = open(Events::Friends_Controller_FriendsView_Show,
                     ShowFriends{FriendsTab::applications}),
        .picture = "friend_applications_none",
        .says = {{"Friend.enter", nobody}}},
       {.view = "FriendsView",
        .type = ViewType::panel,
        .open = open(Events::Friends_Controller_FriendsView_Show),
        .picture = "friends_full",
        .says = {{"Friend.enter", everybody}}},
       {.view = "FriendsView",
        .type = ViewType::panel,
        .open = open(Events::Friends_Controller_FriendsView_Show,
                     ShowFriends{FriendsTab::applications}),
        .picture = "friend_applications_full",
        .says = {{"Friend.enter", everybody}}},
       {"FriendsView", ViewType::panel, manyNotices, "friend_notices_full"},
       {.view = "MailView",
        .type = ViewType::dialog,
        .open = open(Events::Mail_Controller_MailView_Show),
        .picture = "mails_full",
        .says = {{"Email.getList", fullBox}}},
       {.view = "SystemMailView",
        .type = ViewType::dialog,
        .open = open(Events::Mail_Controller_MailView_Show),
        .picture = "system_mail_full",
        .taps = {"cell 1"},
        .says = {{"Email.getList", fullBox}, {"Email.read", {{"emid", 2}}}}},
       {.view = "PrivateMailView",
        .type = ViewType::dialog,
        .open = open(Events::Mail_Controller_MailView_Show, ShowMail{MailTab::personal}),
        .picture = "private_mail_full",
        .taps = {"cell 1"},
        .says = {{"Email.getList", fullBox}, {"Email.read", {{"emid", 1}}}}}});
}

}  // namespace gallery
