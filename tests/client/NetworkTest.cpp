#include <gmock/gmock.h>

#include "ClientTest.h"
#include "client/core/Controller.h"
#include "client/user/UserEvents.h"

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
    sendReq(Requests::UserProxy_resumePower, ResumePower{}, [this](bool good) { bought += good; },
            {.onEnd = [this](Outcome outcome) { ends.push_back(outcome); }});
  }
  View* alert() { return view("WarnView", ViewType::warn); }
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
  link.release();
  ticks(2);
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_EQ(bought, 1);
}

TEST_F(NetworkTest, EachMessageIsAcknowledgedWhereTheServerWantsIt) {
  enterTown();
  EXPECT_EQ(sentOf("System.ack"), 0);
  server.wantAcks();
  server.letIn("@d1");
  link.drop();
  ticks(2);
  confirm();
  link.sent.clear();
  buyPower();
  ticks(5);
  EXPECT_EQ(sentOf("System.ack"), 1);  // none for the answers to acknowledgements
  EXPECT_EQ(engine::json::text(engine::json::at(link.sent.back(), "dt"), "act"),
            "User.resumePowerRq");
}

TEST_F(NetworkTest, ARefusalIsToldAndEndsTheRequest) {
  enterTown();
  bool called = false;
  sendReq(Requests::UserProxy_create, CreatePlayer{1, "云中客"}, [&](int) { called = true; },
          {.onEnd = [this](Outcome outcome) { ends.push_back(outcome); }});
  ticks(3);
  EXPECT_FALSE(called);
  EXPECT_THAT(ends, testing::ElementsAre(Outcome::refused));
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
  ASSERT_TRUE(alert());
  EXPECT_FALSE(game->overlay.showing());
  link.refuseReconnects = false;
  confirm();
  ticks(3);
  EXPECT_FALSE(game->overlay.showing());
  buyPower();
  ticks(3);
  EXPECT_EQ(bought, 1);
}

TEST_F(NetworkTest, AWaitThatIsTooLongLeavesOnlyItsAlertToPress) {
  enterTown();
  link.holdAnswers = true;
  buyPower();
  ticks(30 * (WaitingUIPanel::patience + 1));
  ASSERT_TRUE(alert());
  EXPECT_TRUE(game->overlay.showing());
  tap(*alert(), "close_btn");
  ticks(2);
  EXPECT_FALSE(alert());
  tap(*view("HomeView", ViewType::panel), "head_bg_btn");
  ticks(2);
  EXPECT_FALSE(view("UserInfoView", ViewType::dialog));  // the wait still covers it
  link.release();
  ticks(2);
  tap(*view("HomeView", ViewType::panel), "head_bg_btn");
  ticks(2);
  EXPECT_TRUE(view("UserInfoView", ViewType::dialog));
}

// Where no button can end the game.
class StayingGameTest : public ClientTest {
 protected:
  StayingGameTest() : ClientTest(Platform::ios) {}
};

TEST_F(StayingGameTest, AWaitThatIsTooLongLeadsToANewConnection) {
  game->startup(false);
  ASSERT_TRUE(waitFor([this] { return !game->overlay.showing(); }));
  game->overlay.hold();
  ticks(30 * (WaitingUIPanel::patience + 1));
  ASSERT_TRUE(view("WarnView", ViewType::warn));
  tap(*view("WarnView", ViewType::warn), "sure_btn");
  ticks(3);
  EXPECT_FALSE(game->overlay.showing());
  ASSERT_TRUE(view("WarnView", ViewType::warn));
  EXPECT_THAT(view("WarnView", ViewType::warn)->panel().textOf("msg"),
              testing::HasSubstr("重新连接"));
}

TEST_F(NetworkTest, AnotherDeviceTakesOver) {
  enterTown();
  link.say(R"({"act":"error","rc":3003})");
  link.drop();
  ticks(2);
  ASSERT_TRUE(alert());
  EXPECT_THAT(alert()->panel().textOf("msg"), testing::HasSubstr("其他设备"));
  link.sent.clear();
  confirm();
  EXPECT_TRUE(link.sent.empty());
}

// Nobody waits for these; what they bring is kept all the same.
TEST_F(NetworkTest, OlderAnswersReachTheStore) {
  enterTown();
  const int before = DataManager::getToolNum(11128);
  link.say(
      R"({"act":"Activity.receiveRookieGuideGiftBagRq","rc":1000,"dt":{"dr":{"tls":[{"tlt":1001,"tid":11128,"cnt":2}]}}})");
  link.say(
      R"({"act":"Activity.receiveRookieGuideGiftBagRq","rc":2001,"dt":{"dr":{"tls":[{"tlt":1001,"tid":11128,"cnt":2}]}}})");
  link.say(R"({"act":"War.pushBattle","rc":1000,"dt":{"rid":4}})");
  ticks(2);
  EXPECT_EQ(DataManager::getToolNum(11128), before + 2);
  EXPECT_EQ(DataManager::getFight().size(), 1U);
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

TEST_F(NetworkTest, NonsenseIsPassedOver) {
  enterTown();
  for (const char* text : {"", "[]", "{", "null", R"({"act":5,"rc":"x","dt":[]})", "\xFF\xFE",
                           R"({"act":"User.pushUser"})", R"({"act":"User.pushUserData","dt":7})",
                           R"({"reqId":"abc"})"})
    link.say(text);
  ticks(3);
  EXPECT_EQ(DataManager::getUserName(), "云中客");
  buyPower();
  ticks(3);
  EXPECT_EQ(bought, 1);
}

}  // namespace
}  // namespace client
