#include "ClientTest.h"
#include "client/events/ChatEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/MailEvents.h"
#include "client/store/PlayerState.h"
#include "testserver/Mailbox.h"

namespace client {
namespace {

class SocialTest : public ClientTest {
 protected:
  SocialTest() { enterTown(); }

  // Another player on the same server, who speaks for himself.
  void letIn(const std::string& account, const std::string& name) {
    testserver::Player& player = server.letIn(account + "@d1");
    player.user.username = name;
    player.user.playerId = WireId(5555);
    server.receive(other, {{"act", "User.login"},
                           {"reqId", 1},
                           {"dt", {{"uid", account}, {"tk", server.tokenOf(account)}}}});
  }
  void says(const std::string& act, Json dt) {
    server.receive(other, {{"act", act}, {"reqId", 2}, {"dt", std::move(dt)}});
    ticks(2);
  }

  testserver::Client other{.send = [this](const Json& sent) { heard.push_back(sent); },
                           .close = [] {}};
  std::vector<Json> heard;
};

TEST_F(SocialTest, WhatAMailEnclosesIsTakenOnce) {
  const auto copper = DataManager::getUserInfo().copper;
  dispatchEvent(Events::Mail_Controller_MailView_Show);
  ticks(20);
  EXPECT_FALSE(DataManager::isNewEmail());
  tap("cell 1");
  ticks(20);
  tap("receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 2000);
  EXPECT_FALSE(view("SystemMailView")->panel().node("receive_btn").visible());
  EXPECT_TRUE(DataManager::getEmailByType(MailKind::system).at(0)->taken);
}

TEST_F(SocialTest, TwoPlayersBecomeFriendsAndWriteToEachOther) {
  letIn("u9", "飞将军");
  const auto me = DataManager::getUserInfo().playerId;
  says("Friend.sendRequest", {{"tuid", me.sent()}});
  EXPECT_TRUE(DataManager::hasNotification("301"));

  dispatchEvent(Events::Friends_Controller_FriendsView_Show, {.tab = FriendsTab::applications});
  ticks(20);
  const auto before = DataManager::getFriendList().size();
  dispatchEvent(Events::Friends_Controller_FriendsView_AgreeFriend, WireId(5555));
  ticks(5);
  EXPECT_EQ(toast(), "成功添加好友");
  EXPECT_EQ(DataManager::getFriendList().size(), before + 1);

  says("Friend.praise", {{"puid", me.sent()}});
  EXPECT_EQ(DataManager::getFriendMessageList().back().name, "飞将军");
  EXPECT_TRUE(DataManager::hasNotification("302"));

  says("Email.sendPersonalMail", {{"name", "云中客"}, {"content", "&lt;b&gt;在吗"}});
  EXPECT_TRUE(DataManager::isNewEmail());
  dispatchEvent(Events::Mail_Controller_MailView_Show, {.tab = MailTab::personal});
  ticks(20);
  tap("cell 1");
  ticks(20);
  EXPECT_EQ(view("PrivateMailView")->panel().textOf("mail_title"), "【飞将军】的来信");
  view("PrivateMailView")->panel().editBox("reply").setText("在");
  tap("send_btn");
  ticks(5);
  EXPECT_EQ(toast(), "发送成功");
  EXPECT_EQ(view("PrivateMailView")->panel().editBox("reply").text(), "");
  EXPECT_EQ(server.player("u9@d1").part<testserver::Mailbox>().mails.back().content, "在");
}

TEST_F(SocialTest, ALineComesBackToAllWhoPlayAndARefusedOneStays) {
  letIn("u9", "飞将军");
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
  ticks(20);
  EditBox& line = view("ChatView")->panel().editBox("line");
  line.setText("<img src='x'/>好");
  tap("send_btn");
  ticks(3);
  EXPECT_EQ(DataManager::getChatMessage().back().username, "云中客");
  EXPECT_EQ(line.text(), "");
  EXPECT_EQ(heard.back()["act"], "Chat.pushChatInfo");
  EXPECT_TRUE(game->engine.pictures.missing().empty()) << "what is said is no markup";

  line.setText("这句话说得实在是太长太长太长太长太长太长太长太长太长太长了");
  tap("send_btn");
  ticks(3);
  EXPECT_EQ(toast(), "内容多于25个字");
  EXPECT_NE(line.text(), "");
  server.mood.code = 3000;
  tap("send_btn");
  ticks(3);
  EXPECT_TRUE(view("ChatView")->panel().button("send_btn").enabled());
}

}  // namespace
}  // namespace client
