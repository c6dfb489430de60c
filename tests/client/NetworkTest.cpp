#include <gmock/gmock.h>

#include "ClientTest.h"
#include "client/core/Alert.h"
#include "client/events/Controller.h"
#include "client/events/UserRequests.h"
#include "client/native/Jni.h"
#include "client/net/NetHttpReq.h"
#include "client/net/NetReq.h"
#include "client/net/OlderAnswers.h"
#include "client/net/RcManager.h"

namespace client {
namespace {

class NetworkTest : public ClientTest {
 protected:
  int sentOf(const std::string& act) const {
    return static_cast<int>(std::count_if(link.sent.begin(), link.sent.end(), [&](const Json& one) {
      return engine::json::text(one, "act") == act;
    }));
  }
  void buyPower() {
    sendReq(Requests::UserProxy_resumePower, {}, [this](bool good) { bought += good; },
            {.onEnd = [this](Outcome outcome) { ends.push_back(outcome); }});
  }
  View* alert() { return view("WarnView", ViewType::warn); }
  std::string alertText() { return alert() ? alert()->panel().textOf("msg") : ""; }
  void refuseAlert() {
    tap(*alert(), "close_btn");
    ticks(3);
  }
  void confirm() {
    tap(*alert(), "sure_btn");
    ticks(3);
  }

  int bought = 0;
  std::vector<Outcome> ends;
};

TEST_F(NetworkTest, AnswersCountOnceHoweverOftenTheyCome) {
  enterTown();
  server.mood.twice = server.mood.idsAsText = true;
  buyPower();
  EXPECT_TRUE(game->overlay.showing());
  ticks(3);
  EXPECT_EQ(bought, 1);
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::answered));
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_EQ(DataManager::getUserInfo().power, 88 + 120);
  EXPECT_EQ(DataManager::getUserInfo().gold, server.player("@d1").user.gold);
}

TEST_F(NetworkTest, OnlyItsOwnAnswerEndsAWait) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(5);
  link.say(R"({"act":"User.pushNotifications","rc":1000,"dt":{"nfs":[404]}})");
  ticks(2);
  EXPECT_TRUE(DataManager::hasNotification("404"));
  EXPECT_TRUE(game->overlay.showing());
  // Not even a push that bears the request's number.
  link.say(Json({{"act", "User.pushNotifications"},
                 {"rc", 1000},
                 {"reqId", link.sent.back()["reqId"]},
                 {"dt", {{"nfs", {301}}}}})
               .dump());
  ticks(2);
  EXPECT_TRUE(DataManager::hasNotification("301"));
  EXPECT_TRUE(game->overlay.showing());
  link.release();
  ticks(2);
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_EQ(bought, 1);
}

// What is answered at once must not flash over the screen.
TEST_F(NetworkTest, OnlyALongWaitIsToldButNoneLetsATapThrough) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(7);
  EXPECT_FALSE(game->overlay.speaks());
  tapAt({40, 440});  // the player's head
  ticks(1);
  EXPECT_FALSE(view("UserInfoView"));
  ticks(3);
  EXPECT_TRUE(game->overlay.speaks());
  save("waiting");
  link.release();
  ticks(2);
  EXPECT_FALSE(game->overlay.speaks());
  tapAt({40, 440});
  ticks(1);
  EXPECT_TRUE(view("UserInfoView"));
}

TEST_F(NetworkTest, EachMessageIsAcknowledgedWhereTheServerWantsIt) {
  enterTown();
  EXPECT_EQ(sentOf("System.ack"), 0);
  server.wantAcks();
  server.letIn("@d1");
  link.drop();
  ticks(2);
  confirm();
  const auto acknowledged = [this] {
    ticks(5);
    std::vector<std::string> acts;
    for (const Json& one : std::exchange(link.sent, {})) {
      EXPECT_TRUE(one.contains("rt"));
      if (one["act"] == "System.ack") acts.push_back(one["dt"].dump());
    }
    return acts;
  };
  ticks(5);
  link.sent.clear();
  buyPower();
  EXPECT_THAT(acknowledged(),
              testing::ElementsAre(R"({"act":"User.pushUser"})",
                                   testing::StartsWith(R"({"act":"User.resumePowerRq","reqId":)")));
  link.push("User.pushNotifications", {{"nfs", {7}}});
  EXPECT_THAT(acknowledged(), testing::ElementsAre(R"({"act":"User.pushNotifications"})"));
  link.say(R"({"act":"error","rc":3001})");
  server.mood.code = 3000;
  buyPower();
  EXPECT_THAT(acknowledged(), testing::IsEmpty());
}

TEST_F(NetworkTest, ARefusalIsToldAndEndsTheRequest) {
  enterTown();
  bool called = false;
  server.mood.code = 2004;
  sendReq(Requests::UserProxy_create, CreatePlayer{1, "云中客"}, [&](int) { called = true; },
          {.onEnd = [this](Outcome outcome) { ends.push_back(outcome); }});
  ticks(3);
  EXPECT_FALSE(called);
  EXPECT_EQ(toast(), "用户昵称重复");
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::refused));
  EXPECT_FALSE(game->overlay.showing());
}

TEST_F(NetworkTest, WhatPlayersAreToldOfARefusal) {
  EXPECT_EQ(RcManager::getError("User.createRq", 2004)->text, "用户昵称重复");
  EXPECT_FALSE(RcManager::getError("User.createRq", 2004)->pass);
  EXPECT_TRUE(RcManager::getError("Chat.sendMessageRq", 2008)->pass);
  EXPECT_FALSE(RcManager::getError("Hero.advanceRq", 2001));
  EXPECT_EQ(RcManager::getError("Hero.advanceRq", 2104)->text, "铜币不足");
  EXPECT_FALSE(RcManager::getError("User.create", 2004));
}

TEST_F(NetworkTest, AnErrorOfTheServerLeadsHome) {
  enterTown();
  dispatchEvent(Events::User_Controller_UserInfoView_Show);
  server.mood.code = 3000;
  buyPower();
  ticks(3);
  EXPECT_THAT(alertText(), testing::HasSubstr("系统错误"));
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::refused));
  confirm();
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  EXPECT_FALSE(game->overlay.showing());
}

TEST_F(NetworkTest, ALostConnectionComesBack) {
  enterTown();
  link.refuseReconnects = true;
  link.drop();
  ticks(2);
  ASSERT_TRUE(alert());
  save("connection_lost");
  confirm();
  EXPECT_TRUE(game->overlay.showing());
  ticks(10);
  save("reconnecting");
  link.refuseReconnects = false;
  server.player("@d1").user.gold = 77;
  EXPECT_TRUE(waitFor([this] { return !game->overlay.showing(); }));  // it tries every 5 s
  EXPECT_TRUE(waitFor([] { return DataManager::getUserInfo().gold == 77; }));
  EXPECT_EQ(sentOf("User.reLogin"), 1);
}

// Nothing asked while the line is down reaches the server, then or later.
TEST_F(NetworkTest, WhatIsAskedWithoutALineEndsAtOnce) {
  enterTown();
  link.drop();
  ticks(2);
  tap(*alert(), "close_btn");
  ticks(3);
  ASSERT_FALSE(alert());
  buyPower();
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::lost));
  EXPECT_FALSE(game->overlay.showing());
  ticks(2);
  ASSERT_TRUE(alert());  // the way back
  confirm();
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_EQ(sentOf("User.resumePower"), 0);
  buyPower();
  ticks(3);
  EXPECT_EQ(bought, 1);
}

TEST_F(NetworkTest, AStalledReconnectionCanBeAskedForAgain) {
  enterTown();
  link.refuseReconnects = true;
  link.drop();
  ticks(2);
  confirm();
  ticks(30 * (WaitingUIPanel::patience + 2));
  EXPECT_EQ(alertText(), "网络请求超时");
  refuseAlert();
  link.refuseReconnects = false;
  ticks(30 * 6);
  EXPECT_FALSE(game->network.events.online());  // it tries no more by itself
  EXPECT_FALSE(game->overlay.showing());
  confirm();
  ticks(3);
  EXPECT_FALSE(game->overlay.showing());
  buyPower();
  ticks(3);
  EXPECT_EQ(bought, 1);
}

// The player leaves the game, or it becomes usable again.
TEST_F(NetworkTest, AWaitThatIsTooLongLeadsOutOrToANewConnection) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(30 * (WaitingUIPanel::patience + 1));
  EXPECT_EQ(alertText(), "网络请求超时");
  EXPECT_TRUE(game->overlay.showing());
  refuseAlert();
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::lost));
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_THAT(alertText(), testing::HasSubstr("重新连接"));
  link.holdAnswers = false;
  confirm();
  EXPECT_FALSE(alert());
  EXPECT_EQ(DataManager::getUserInfo().gold, server.player("@d1").user.gold);  // it was paid for
  tap(*view("HomeView", ViewType::panel), "head_bg_btn");
  ticks(2);
  EXPECT_TRUE(view("UserInfoView", ViewType::dialog));
}

TEST_F(NetworkTest, TheWayOutOfALongWaitIsOfferedAgain) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(30 * (WaitingUIPanel::patience + 1));
  client::alert("something else");  // takes its place
  confirm();
  EXPECT_FALSE(alert());
  ticks(30 * WaitingUIPanel::patience);
  EXPECT_EQ(alertText(), "网络请求超时");
}

TEST_F(NetworkTest, AnAnswerAfterTheTimeOutStillCounts) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(30 * (WaitingUIPanel::patience + 1));
  link.release();
  ticks(2);
  EXPECT_EQ(bought, 1);
  EXPECT_FALSE(game->overlay.showing());
  link.sent.clear();
  refuseAlert();
  EXPECT_FALSE(alert());
  EXPECT_TRUE(game->network.events.online());
  EXPECT_TRUE(link.sent.empty());
}

// Where no button can end the game.
class StayingGameTest : public ClientTest {
 protected:
  StayingGameTest() : ClientTest(Platform::ios) {}
};

TEST_F(StayingGameTest, AWaitThatIsTooLongLeadsToANewConnection) {
  game->startup(false);
  ASSERT_TRUE(waitFor([this] { return !game->overlay.showing(); }));
  const Hold wait = game->overlay.hold();
  ticks(30 * (WaitingUIPanel::patience + 1));
  ASSERT_TRUE(view("WarnView", ViewType::warn));
  tap(*view("WarnView", ViewType::warn), "sure_btn");
  ticks(3);
  EXPECT_FALSE(game->overlay.showing());
  ASSERT_TRUE(view("WarnView", ViewType::warn));
  EXPECT_THAT(view("WarnView", ViewType::warn)->panel().textOf("msg"),
              testing::HasSubstr("重新连接"));
}

TEST_F(StayingGameTest, NoAlertLeavesThePlayerBehind) {
  const auto town = [this] { return view("HomeView", ViewType::panel) != nullptr; };
  const auto tapAlert = [this](const char* button) {
    ASSERT_TRUE(waitFor([this] { return view("WarnView", ViewType::warn) != nullptr; }));
    ticks(12);
    tap(*view("WarnView", ViewType::warn), button);
    ticks(3);
  };
  const auto enter = [&] {
    ASSERT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
    ticks(12);
    tap(*view("LoginServerView", ViewType::panel), "start_btn_btn");
  };
  ConfigManager::saveLoginInfo("key_click_after_talk", clock.wallSeconds());
  game->startup(false);
  ASSERT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
  server.letIn("u1@d7");
  server.word = "new";  // the token that the web gives out is refused
  enter();
  tapAlert("sure_btn");
  server.word = "";
  enter();  // the login began anew
  ASSERT_TRUE(waitFor(town));
  link.drop();
  tapAlert("close_btn");
  tapAlert("close_btn");
  tapAlert("sure_btn");  // offline without a word he would be stuck
  EXPECT_TRUE(waitFor([this] { return game->network.events.online(); }));
}

TEST_F(NetworkTest, AnotherDeviceTakesOver) {
  enterTown();
  testserver::Client other{.send = [](const Json&) {}, .close = [] {}};
  server.receive(other, {{"act", "User.login"}, {"reqId", 1}});
  ticks(2);
  EXPECT_THAT(alertText(), testing::HasSubstr("其他设备"));
  link.sent.clear();
  confirm();
  EXPECT_TRUE(link.sent.empty());
  EXPECT_EQ(other.player, "@d1");
}

// A present comes once, however often the server tells of it.
TEST_F(NetworkTest, WhatNobodyWaitsForCountsOnceToo) {
  enterTown();
  server.mood.twice = true;
  const std::vector<ItemRef> gift = StaticDataManager::getGiftbagItems(GiftBagId(15));
  ASSERT_FALSE(gift.empty());
  const int before = DataManager::getToolNum(gift.front().id);
  link.holdAnswers = true;
  NetReq::receiveGuideGift(15);
  // A push that bears the request's number is not its answer.
  link.say(Json({{"act", "User.pushReward"}, {"rc", 1000}, {"reqId", link.sent.back()["reqId"]}})
               .dump());
  ticks(2);
  link.release();
  ticks(3);
  EXPECT_EQ(DataManager::getToolNum(gift.front().id), before + gift.front().count);
}

TEST_F(NetworkTest, TheLoginNamesTheAccountWhereThereIsOne) {
  enterTown();
  const auto login = [&] { return link.sent.front(); };
  EXPECT_EQ(login()["act"], "User.login");
  EXPECT_FALSE(login().contains("dt"));
  testRequests = {{"User.login", {{"uid", "u2"}, {"tk", "token-u2"}}}};
  remake();
  link.sent.clear();
  game->network.NetInit();
  ticks(3);
  EXPECT_EQ(login()["dt"], testRequests["User.login"]);
  ConfigManager::saveLoginInfoData(
      {{"tk", "token-u1"}, {"uid", "u1"}, {"serverInfo", {{"serverId", "d7"}}}});
  server.letIn("u1@d7");
  link.sent.clear();
  game->network.NetInit();
  ticks(3);
  EXPECT_EQ(login()["dt"],
            Json({{"uid", "u1"}, {"pid", 1001}, {"sid", "d7"}, {"ut", 0}, {"tk", "token-u1"}}));
}

// Nobody waits for these; what they bring is kept all the same.
TEST_F(NetworkTest, WhatNobodyWaitsForReachesTheStore) {
  enterTown();
  const auto holds = [](int hero) { return DataManager::getHeroById(WireId(hero)) != nullptr; };
  const auto level = [](int hero) { return DataManager::getHeroById(WireId(hero))->level; };
  const auto tools = [] { return DataManager::getToolNum(11128); };
  const int hadTools = tools();
  const int hadPlaces = DataManager::getHeroBagLimit();
  const auto& bosses = DataManager::getBossListData;
  const struct {
    const char* said;
    std::function<bool()> kept;
  } cases[] = {
      {R"({"act":"Activity.receiveRookieGuideGiftBagRq","rc":1000,
           "dt":{"dr":{"tls":[{"tlt":1001,"tid":11128,"cnt":2}]}}})",
       [&] { return tools() == hadTools + 2; }},
      {R"({"act":"Activity.receiveRookieGuideGiftBagRq","rc":2001,
           "dt":{"dr":{"tls":[{"tlt":1001,"tid":11128,"cnt":2}]}}})",
       [&] { return tools() == hadTools + 2; }},
      {R"({"act":"Activity.toolExchangeRq","rc":1000,"dt":{
           "tr":{"hls":[{"uhid":900,"shid":1020}]},"te":{"tls":[{"tid":11128,"num":10}]}}})",
       [&] { return tools() == hadTools - 8 && holds(900); }},
      {R"({"act":"Hero.pushTools","rc":1000,"dt":{"tls":[{"tid":-5,"cnt":1},{"tid":11128,"cnt":3}]}})",
       [&] { return tools() == 3; }},
      {R"({"act":"Hero.pushTools","rc":2001,"dt":{"tls":[{"tid":11128,"cnt":9}]}})",
       [&] { return tools() == 3; }},
      {R"({"act":"Hero.devourRq","rc":1001,"dt":{"uhids":[507],"hero":{"uhid":500,"shid":1014,"lv":60}}})",
       [&] { return !holds(507) && level(500) == 60; }},
      {R"({"act":"User.buyBagRq","rc":1000,"dt":{"tp":1,"num":5}})",
       [&] { return DataManager::getUserInfo().heroBagLimit == hadPlaces + 5; }},
      {R"({"act":"War.pushBattle","rc":1000,"dt":{"rid":4}})",
       [&] { return DataManager::getFight().size() == 1; }},
      {R"({"act":"Activity.toolExchangeRq","rc":1000})", [&] { return tools() == 3; }},
      {R"({"act":"Pk.enterPkRq","rc":1000,"dt":{"upi":{"pkt":2},"ig":0}})",
       [&] { return DataManager::getPkTimeLimit() == 2 && DataManager::getPKAward() == 0; }},
      {R"({"act":"Boss.getUserBossRq","rc":1000,"dt":{"ex":2,"ubis":[{"fid":10003},{"fid":10004}]}})",
       [&] { return bosses().size() == 2 && bosses()[1].existing(); }},
      {R"({"act":"Boss.pushUserBoss","rc":1000,"dt":{"50004":{"ts":3,"cd":99}}})",
       [&] { return bosses()[0].times == 0 && bosses()[1].times == 3 && bosses()[1].cd == 99; }},
      {R"({"act":"Boss.pushDisappear","rc":1000,"dt":{"ex":1}})",
       [&] { return !bosses()[0].existing() && !bosses()[1].existing(); }},
  };
  for (const auto& one : cases) {
    link.say(one.said);
    ticks(2);
    EXPECT_TRUE(one.kept()) << one.said;
  }
}

TEST_F(NetworkTest, TheServersErrorsAreWords) {
  enterTown();
  for (const auto& [rc, words] : std::map<int, std::string>{{3001, "非法数据 rc=3001"},
                                                            {4001, "服务器异常 rc=4001"},
                                                            {-1000, "登录失败 rc=-1000"}}) {
    link.say(Json({{"act", "error"}, {"rc", rc}}).dump());
    ticks(2);
    EXPECT_EQ(alertText(), "服务器返回了错误消息：\n" + words);
  }
  refuseAlert();
  link.say(R"({"act":"error","rc":3003})");
  ticks(2);
  EXPECT_FALSE(alert());
}

// Values in their order; what is not given is left out.
TEST_F(NetworkTest, AnyActCanBeAsked) {
  enterTown();
  struct Case {
    std::string_view act;
    std::initializer_list<Json> values;
    const char* sent;  // "": without any
  };
  for (const Case& one : std::initializer_list<Case>{
           {"Hero.upgrade", {7, {8, 9}, true}, R"({"uhid":7,"uhids":[8,9],"fce":1})"},
           {"Embattle.change", {7}, R"({"uhid":7})"},
           {"Pk.enterPk", {}, ""},
           {"Contest.bet", {{{"pid", 4}}}, R"({"pid":4})"},
           {"ActivityDraw.draw", {10}, "10"}}) {
    NetReq::ask(one.act, one.values);
    const Json& sent = link.sent.back();
    EXPECT_EQ(sent["act"], one.act);
    EXPECT_EQ(sent.contains("dt") ? sent["dt"].dump() : "",
              *one.sent ? Json::parse(one.sent).dump() : "")
        << one.act;
  }
}

// Texts with "&" or "#" must not change the address, and what opens the account stays here.
TEST_F(NetworkTest, TheWebIsToldWithoutSecrets) {
  enterTown();
  ConfigManager::saveLoginInfoData({{"sessionId", "secret"}, {"esqn", "a&b"}});
  NetHttpReq::sendDot(10);
  NetHttpReq::getTradeOrder(6, "60元宝");
  NetHttpReq::sendErrorLog("broken");
  NetHttpReq::sendAppStoreOrder("receipt", {"f1", "t1"});
  ticks(2);
  const std::size_t last = http.asked.size();
  ASSERT_GE(last, 4U);
  for (const auto& [address, query] : http.asked) {
    EXPECT_EQ(engine::encodeQuery(query).find("secret"), std::string::npos);
  }
  EXPECT_EQ(engine::encodeQuery(http.asked[last - 2].query).substr(0, 11), "log=%7B%22e");
  EXPECT_EQ(engine::encodeQuery(http.asked[last - 1].query),
            "receiptData=receipt&appOrderId=f1&gameOrderId=t1");
}

// Whenever the line is cut, the player is told, and goes on with what the server knows.
TEST_F(NetworkTest, CutAtAnyMoment) {
  enterTown();
  for (int moment = 0; moment < 6; ++moment) {
    ends.clear();
    if (moment == 3) link.holdAnswers = true;
    buyPower();
    ticks(moment % 3);
    link.drop();
    link.holdAnswers = false;
    ticks(3);
    EXPECT_EQ(ends.size(), 1U) << moment;
    ASSERT_TRUE(alert()) << moment;
    confirm();
    EXPECT_FALSE(game->overlay.showing()) << moment;
    EXPECT_EQ(DataManager::getUserInfo().gold, server.player("@d1").user.gold) << moment;
  }
}

// From the first word of the login to the town.
TEST_F(NetworkTest, CutAnywhereOnTheWayIn) {
  for (int moment = 0; moment < 12; ++moment) {
    remake();
    server.letIn("@d1");
    link.sent.clear();
    link.cutAfter = moment;
    game->start();
    const auto inTown = [this] { return view("HomeView", ViewType::panel) != nullptr; };
    ASSERT_TRUE(waitFor([&] { return alert() || inTown(); })) << moment;
    link.cutAfter = -1;
    ticks(5);
    if (alert()) confirm();
    EXPECT_TRUE(waitFor(inTown)) << moment;
    ticks(30);
    EXPECT_FALSE(game->overlay.showing()) << moment;
    EXPECT_LE(sentOf("User.login") + sentOf("User.reLogin"), 2) << moment;
    EXPECT_EQ(DataManager::getUserName(), "云中客") << moment;
  }
}

TEST_F(NetworkTest, SharingIsThePlatformsWork) {
  jni::share(2, {{"text", "我在空白页"}});
  ASSERT_EQ(shared.size(), 1U);
  EXPECT_EQ(Json::parse(shared.front()),
            Json({{"type", 2}, {"jsonObject", {{"text", "我在空白页"}}}}));
}

// The name is taken once, whether the wish or the answer to it got lost.
TEST_F(NetworkTest, CutWhileThePlayerIsMade) {
  for (const int moment : {0, 1}) {
    link.drop();
    server.player("@d1") = {};
    remake();
    game->start();
    const auto creates = [this] { return view("CreateUserView", ViewType::panel) != nullptr; };
    ASSERT_TRUE(waitFor(creates)) << moment;
    ticks(10);
    link.cutAfter = moment;
    tap(*view("CreateUserView", ViewType::panel), "create_btn");
    ticks(5);
    ASSERT_TRUE(alert()) << moment;
    confirm();
    if (moment == 0) {
      ASSERT_TRUE(creates());
      tap(*view("CreateUserView", ViewType::panel), "create_btn");
    }
    EXPECT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; })) << moment;
    ticks(10);
    EXPECT_FALSE(creates()) << moment;
    EXPECT_FALSE(game->overlay.showing()) << moment;
    save("created_" + std::to_string(moment));
  }
}

TEST_F(NetworkTest, TheNameScreenLeadsOnWhateverWasCreatedBefore) {
  const auto creates = [this] { return view("CreateUserView", ViewType::panel) != nullptr; };
  const auto town = [this] { return view("HomeView", ViewType::panel) != nullptr; };
  game->start();
  ASSERT_TRUE(waitFor(creates));
  ticks(10);
  server.letIn("@d1");  // created already, but nothing came of it here
  tap(*view("CreateUserView", ViewType::panel), "create_btn");
  ASSERT_TRUE(waitFor(town));
  server.player("@d1") = {};  // as on another server
  game->startup(false);
  ASSERT_TRUE(waitFor(creates));
  ticks(10);
  tap(*view("CreateUserView", ViewType::panel), "create_btn");
  EXPECT_TRUE(waitFor(town));
}

TEST_F(NetworkTest, WhomTheServerHasForgottenBeginsAnew) {
  enterTown();
  server.player("@d1") = {};
  link.drop();
  ticks(3);
  confirm();
  ASSERT_TRUE(waitFor([this] { return view("CreateUserView", ViewType::panel) != nullptr; }));
  ticks(10);
  tap(*view("CreateUserView", ViewType::panel), "create_btn");
  EXPECT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
}

TEST_F(NetworkTest, WhoIsNotLetInAgainIsToldSo) {
  enterTown();
  server.mood = {.code = 2009, .codeOf = "User.reLogin"};
  link.drop();
  ticks(3);
  confirm();
  ASSERT_TRUE(waitFor([this] { return alert() != nullptr; }));
  EXPECT_EQ(alertText(), "服务器返回了错误消息：\n服务器异常 rc=2009");
}

TEST_F(NetworkTest, NonsenseIsPassedOver) {
  enterTown();
  for (const char* text : {"", "[]", "{", "null", R"({"act":5,"rc":"x","dt":[]})", "\xFF\xFE",
                           R"({"act":"User.pushUser"})", R"({"act":"User.pushUserData","dt":7})",
                           R"({"reqId":"abc"})"})
    link.say(text);
  // What answers bring that nobody waits for, in forms that they never have.
  std::set<std::string_view> acts{"Hero.pushTools", "Tavern.pushTavernInfo"};
  for (const auto& list : {olderAnswers(), bossAnswers()})
    for (const OlderAnswer& answer : list) acts.insert(answer.act);
  for (const std::string_view act : acts)
    for (const char* dt :
         {"7", R"("x")", "[]", "[null]", R"({"hl":[7],"hero":5,"uhids":{"a":1},"ueids":"x"})",
          R"({"dr":[],"te":{"hls":[1],"tls":[null]},"tls":[[]],"ti":7,"hs":[0],"st":"x"})",
          R"({"rps":[1],"ml":[7],"fbm":[1],"cl":{"a":[]},"rol":7,"tif":{"a":7},"ldr":{"tls":7}})"})
      link.say(R"({"act":")" + std::string(act) + R"(","rc":1000,"dt":)" + dt + "}");
  ticks(3);
  EXPECT_EQ(DataManager::getUserName(), "云中客");
  buyPower();
  ticks(3);
  EXPECT_EQ(bought, 1);
}

}  // namespace
}  // namespace client
