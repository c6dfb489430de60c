#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/ChatEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/MailRequests.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Label.h"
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

  static bool shows(const Node& node, const std::string& text) {
    const auto* label = dynamic_cast<const Label*>(&node);
    return (label && label->text() == text) ||
           std::ranges::any_of(node.children(), [&](const auto& one) { return shows(*one, text); });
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
  EXPECT_EQ(DataManager::getNewMailType(), std::set{MailTab::personal}) << "a letter waits there";
  tap("cell 1");
  ticks(20);
  tap("receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 2000);
  EXPECT_FALSE(view("SystemMailView")->panel().node("receive_btn").visible());
  EXPECT_TRUE(DataManager::getEmailByType(MailKind::system).at(0)->taken);
  view("SystemMailView")->Close();
  tap("delete_btn");
  ticks(5);
  EXPECT_TRUE(DataManager::getEmailByType(MailKind::system).empty()) << "nothing left to ask about";
}

TEST_F(SocialTest, ALongLetterCanBeReadToItsEnd) {
  std::string letter;
  for (int line = 0; line < 12; ++line) letter += "路上用得着的东西，先替你收拾了一小包。\n";
  for (const auto& [kind, tab, screen] :
       {std::tuple(MailKind::system, MailTab::system, "SystemMailView"),
        std::tuple(MailKind::personal, MailTab::personal, "PrivateMailView")}) {
    testserver::post(server.player("@d1"), {.tp = kind, .title = "信", .content = letter},
                     clock.wallMs());
    dispatchEvent(Events::Mail_Controller_MailView_Show, {.tab = tab});
    ticks(20);
    tap("cell 1");
    ticks(20);
    const auto text = std::dynamic_pointer_cast<ScrollArea>(view(screen)->panel().child("content"));
    drag(middleOf(*text), {0, 400});
    ticks(60);
    EXPECT_FLOAT_EQ(text->offset().y, text->largestOffset().y);
    EXPECT_GT(text->contentSize().height, 12 * 16) << screen;
    view(screen)->Close();
  }
}

TEST_F(SocialTest, TheFirstLetterIsAnsweredAndSoIsTheAnswer) {
  dispatchEvent(Events::Mail_Controller_MailView_Show, {.tab = MailTab::personal});
  ticks(20);
  tap("cell 1");
  ticks(20);
  view("PrivateMailView")->panel().editBox("reply").setText("跟上了");
  tap("send_btn");
  ticks(5);
  EXPECT_EQ(toast(), "发送成功");
  EXPECT_EQ(DataManager::getEmailByType(MailKind::personal).size(), 2U);
}

TEST_F(SocialTest, APraiseJoinsTheOpenList) {
  dispatchEvent(Events::Friends_Controller_FriendsView_Show, {.tab = FriendsTab::notices});
  ticks(20);
  link.push("Friend.pushPraise", {{"sender", "飞将军"}});
  ticks(2);
  EXPECT_TRUE(shows(view("FriendsView", ViewType::panel)->panel(),
                    "您的好友【飞将军】狠狠的赞美了你，您获得2点体力，是不是狠给力啊！"));
  EXPECT_FALSE(DataManager::hasNotification("302")) << "he has seen it";
}

TEST_F(SocialTest, AMailJoinsTheOpenListAndMovesNothingThatIsRead) {
  letIn("u9", "飞将军");
  const auto write = [this](const std::string& words) {
    says("Email.sendPersonalMail", {{"name", "云中客"}, {"content", words}});
    ticks(5);
  };
  for (int i = 1; i <= 12; ++i) write(std::to_string(i));
  dispatchEvent(Events::Mail_Controller_MailView_Show, {.tab = MailTab::personal});
  ticks(20);
  ScrollGridView& list = view("MailView")->panel().list();
  const auto wordsOf = [](const ScrollItem& cell) { return textOf(cell.node("beginning")); };
  write("new");
  EXPECT_EQ(wordsOf(*list.getItemList().front()), "new");
  EXPECT_TRUE(DataManager::getNewMailType().empty());

  const auto heightOf = [&](const std::string& words) {
    const auto cell = std::ranges::find(list.getItemList(), words,
                                        [&](const auto& one) { return wordsOf(*one); });
    return cell == list.getItemList().end() ? -1 : middleOf(**cell).y;
  };
  drag(middleOf(list.area()), {0, 200});
  ticks(60);
  const float height = heightOf("9");
  ASSERT_GT(height, 0);
  write("newer");
  EXPECT_NEAR(heightOf("9"), height, 0.1F);
  EXPECT_EQ(wordsOf(*list.getItemList().front()), "newer");
}

// The line is cut after the server has opened it, before it says so.
TEST_F(SocialTest, AMailThatWasEmptiedUnseenIsEmptyAfterwards) {
  const auto copper = DataManager::getUserInfo().copper;
  dispatchEvent(Events::Mail_Controller_MailView_Show);
  ticks(20);
  tap("cell 1");
  ticks(20);
  cutDuring([this] { tap("receive_btn"); });
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 2000);
  ASSERT_FALSE(DataManager::getEmailByType(MailKind::system).empty());
  EXPECT_TRUE(DataManager::getEmailByType(MailKind::system).at(0)->taken);
}

TEST_F(SocialTest, TwoPlayersBecomeFriendsAndWriteToEachOther) {
  letIn("u9", "飞将军");
  const auto me = DataManager::getUserInfo().playerId;
  dispatchEvent(Events::Friends_Controller_FriendsView_Show);
  ticks(20);
  says("Friend.sendRequest", {{"tuid", me.sent()}});
  EXPECT_TRUE(controlOf(*view("FriendsView", ViewType::panel), "togglebar2/mark"));
  tap("togglebar2");
  ticks(5);
  EXPECT_TRUE(shows(view("FriendsView", ViewType::panel)->panel(), "飞将军"));
  EXPECT_FALSE(DataManager::hasNotification("301")) << "he has been seen";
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

// The first question is refused, and not asked again and again.
TEST_F(SocialTest, WhoAsksForFriendshipJoinsTheOpenList) {
  letIn("u9", "飞将军");
  dispatchEvent(Events::Friends_Controller_FriendsView_Show, {.tab = FriendsTab::applications});
  ticks(20);
  View& friends = *view("FriendsView", ViewType::panel);
  const std::size_t sent = link.sent.size();
  server.mood = {.code = 9999, .codeOf = "Friend.enter"};
  says("Friend.sendRequest", {{"tuid", DataManager::getUserInfo().playerId.sent()}});
  ticks(60);
  EXPECT_EQ(link.sent.size(), sent + 1);
  EXPECT_FALSE(controlOf(friends, "togglebar2/mark")) << "he stands before it";
  server.mood = {};
  for (int news = 0; news < 2; ++news) link.push("User.pushNotifications", {{"nfs", {301}}});
  ticks(5);
  EXPECT_EQ(link.sent.size(), sent + 2) << "one question at a time";
  EXPECT_EQ(textOf(*controlOf(friends, "FriendApplyView/cell 1/name")), "飞将军");
  EXPECT_FALSE(controlOf(friends, "togglebar2/mark"));
}

TEST_F(SocialTest, WhoIsFoundByNameCanBecomeAFriend) {
  const auto seek = [this](const char* name) {
    dispatchEvent(Events::Friends_Controller_SearchFriendView_Show);
    ticks(20);
    view("SearchFriendView")->panel().editBox("wanted").setText(name);
    tap("sure_btn");
    ticks(20);
  };
  letIn("u9", "飞将军");
  seek("没有这个人");
  EXPECT_EQ(toast(), "没有找到这位玩家");
  seek("飞将军");
  tap("add_btn");
  ticks(5);
  EXPECT_EQ(toast(), "好友申请已发出，请等待对方确认！");
  EXPECT_FALSE(view("PlayerEmbattleView"));

  const auto me = DataManager::getUserInfo().playerId;
  says("Friend.approveAddFriend", {{"suid", me.sent()}});
  dispatchEvent(Events::Friends_Controller_FriendsView_Show);
  ticks(20);
  ASSERT_TRUE(DataManager::isFriendByName("飞将军"));
  const auto power = server.player("u9@d1").user.power;
  dispatchEvent(Events::Friends_Controller_FriendsProxy_PraiseFriend, WireId(5555));
  ticks(5);
  EXPECT_EQ(toast(), "点赞成功,体力+1");
  EXPECT_EQ(server.player("u9@d1").user.power, power + 2);
  EXPECT_EQ(heard.back()["dt"]["sender"], "云中客");
  EXPECT_EQ(DataManager::getPraiseTime(), 1);

  // The open list knows that it is a new day.
  server.moveClock(24LL * 3600 * 1000);
  ticks(10);
  EXPECT_EQ(DataManager::getPraiseTime(), 0);
  EXPECT_EQ(view("FriendsView", ViewType::panel)->panel().textOf("residue"), "30");

  seek("飞将军");
  EXPECT_FALSE(view("PlayerEmbattleView")->panel().node("add_btn").visible());
}

// From their line-up friends get words, or are friends no more.
TEST_F(SocialTest, AFriendsLineUpLeadsToHim) {
  dispatchEvent(Events::Friends_Controller_FriendsView_Show);
  ticks(20);
  const FriendRecord first = DataManager::getFriendList().at(0);
  View* list = view("FriendListView", ViewType::none);
  EXPECT_FALSE(list) << "it lies on the panel of the friends";
  tapAt({200, 330});
  ticks(20);
  ASSERT_TRUE(view("PlayerEmbattleView"));
  tap("message_btn");
  ticks(20);
  view("MessageView")->panel().editBox("message").setText("<在吗>");
  tap("send_btn");
  ticks(20);
  EXPECT_FALSE(view("MessageView"));
  EXPECT_EQ(server.find(first.userId)->part<testserver::Mailbox>().mails.back().content,
            "&lt;在吗&gt;");
  tap("remove_btn");
  ticks(20);
  EXPECT_EQ(toast(), "删除好友成功");
  EXPECT_FALSE(DataManager::isFriendByName(first.name));
  EXPECT_FALSE(view("PlayerEmbattleView"));
}

TEST_F(SocialTest, AReplyStaysUntilItHasArrived) {
  link.push("Email.pushNewEmail", {{"tp", 2}});
  server.act("Email.getList", [](testserver::Player&) -> Json {
    return {
        {"ems",
         {{{"mid", 8}, {"tp", 1}, {"tt", "【飞将军】的来信"}, {"content", "1 &lt; 2"}, {"ct", 5}},
          {{"mid", 7}, {"tp", 1}, {"tt", "没有署名"}, {"content", "&amp;lt;"}, {"ct", 4}}}}};
  });
  server.act("Email.read", [](testserver::Player&, const MailRef& mail) -> Json {
    return {{"emid", mail.id}};
  });
  dispatchEvent(Events::Mail_Controller_MailView_Show, {.tab = MailTab::personal});
  ticks(20);
  tap("cell 1");
  ticks(20);
  EXPECT_TRUE(shows(view("PrivateMailView")->panel(), "1 < 2"));
  const auto reply = [this] { return view("PrivateMailView")->panel().editBox("reply").text(); };
  tap("send_btn");
  EXPECT_EQ(toast(), "请输入回复内容");
  view("PrivateMailView")->panel().editBox("reply").setText("1 < 2 & 3");
  tap("send_btn");
  ticks(5);
  EXPECT_EQ(toast(), "找不到收信人");
  EXPECT_EQ(reply(), "1 < 2 & 3");
  letIn("u9", "飞将军");
  tap("send_btn");
  ticks(5);
  EXPECT_EQ(reply(), "");
  EXPECT_EQ(server.player("u9@d1").part<testserver::Mailbox>().mails.back().content, "1 < 2 & 3");
  view("PrivateMailView")->Close();
  ticks(20);
  tap("cell 1");  // what is unread stands first
  ticks(20);
  EXPECT_TRUE(shows(view("PrivateMailView")->panel(), "&lt;")) << "decoded once";
  view("PrivateMailView")->panel().editBox("reply").setText("你是谁");
  const std::size_t sent = link.sent.size();
  tap("send_btn");
  EXPECT_EQ(link.sent.size(), sent);
  EXPECT_EQ(reply(), "你是谁");
}

TEST_F(SocialTest, ABusyChatKeepsItsLatestLines) {
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
  ticks(20);
  for (int i = 0; i < 600; ++i) {
    link.push("Chat.pushChatInfo",
              {{"cbo", {{"un", "孟获"}, {"vl", i}, {"ct", std::to_string(i)}}}});
    ticks(1);
  }
  const auto rows = [this] {
    const auto lines =
        view("ChatView")->panel().part<ScrollArea>("window").content().child("lines");
    return dynamic_cast<engine::RichText&>(*lines).rowCount();
  };
  EXPECT_EQ(rows(), 50);
  dispatchEvent(Events::Chat_Controller_ChatView_Show);
  EXPECT_EQ(rows(), 50);
  EXPECT_EQ(DataManager::getChatMessage().back().content, "599");
  EXPECT_TRUE(game->engine.pictures.missing().empty()) << "there are 17 VIP levels";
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
