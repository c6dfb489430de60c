#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/ActivitiesEvents.h"
#include "client/store/PlayerState.h"
#include "testserver/Festivals.h"

namespace client {
namespace {

class FestivalTest : public ClientTest {
 protected:
  FestivalTest() { enterTown(); }

  testserver::Player& me() { return server.player("@d1"); }
  void open(int tab = 1) {
    dispatchEvent(Events::Activities_Controller_ActivitiesView_Show);
    ticks(25);
    if (tab > 1) choose(tab);
  }
  void choose(int tab) {
    tap("tabs/choice " + std::to_string(tab));
    ticks(5);
  }
  ScrollItem& row(int number) {
    auto& rows = view("ActivitiesView", ViewType::panel)->panel().list().getItemList();
    return *rows.at(static_cast<std::size_t>(number) - 1);
  }
  std::string count(int number) { return textOf(row(number).node("times")); }
  bool canClaim(int number) {
    return row(number).node("receive_btn").visible() && row(number).button("receive_btn").enabled();
  }
  std::size_t rows() {
    return view("ActivitiesView", ViewType::panel)->panel().list().getItemList().size();
  }
  std::string countdown() { return view("ActivitiesView", ViewType::panel)->panel().textOf("dao"); }
  void closeDialog() {
    if (View* box = top(); box && box->viewType() == ViewType::dialog) box->Close();
    ticks(10);
  }
  static constexpr std::int64_t second = 1000, oneDay = 24 * 3600 * second;
  static constexpr int recharge = 2, single = 3, draws = 4, recruiting = 6;
};

TEST_F(FestivalTest, TheFirstRechargeBringsItsGiftOnce) {
  me().user.payAmount = 99;
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  open();
  EXPECT_FALSE(canClaim(1));
  me().user.payAmount = 100;
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  open();
  ASSERT_TRUE(canClaim(1));
  EXPECT_EQ(countdown(), "") << "it never ends";
  const auto ingots = DataManager::getUserInfo().gold;
  const ItemRef letter = DataManager::getFirstGiftInfo().back();
  const int letters = DataManager::getToolNum(letter.id);
  tap("cell 1/receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots + 100);
  EXPECT_EQ(DataManager::getToolNum(letter.id), letters + letter.count);
  EXPECT_TRUE(row(1).node("received").visible());
  dispatchEvent(Events::Activities_Controller_ActivitiesProxy_getFirstAward);
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots + 100);
}

TEST_F(FestivalTest, TheRowsFollowAFingerThatBeginsOnAGift) {
  open(recharge);
  constexpr Vec2 firstGift{70, 62};
  const auto& area = view("ActivitiesView", ViewType::panel)->panel().list().area();
  const float before = area.offset().y;
  drag(row(1).toScreen()(firstGift), {0, 120});
  EXPECT_GT(area.offset().y, before);
  EXPECT_FALSE(view("StuffInfoView"));
}

TEST_F(FestivalTest, StepsOfRechargingAndSpendingAreClaimedOnceAndBeginAnewWithTheNextRound) {
  open(recharge);  // 1230 ingots so far
  EXPECT_TRUE(canClaim(3));
  EXPECT_FALSE(canClaim(4));
  EXPECT_EQ(row(4).node("receive_btn").visible(), true);
  const auto ingots = DataManager::getUserInfo().gold;
  tap("cell 1/receive_btn");
  ticks(5);
  closeDialog();
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots + 10);
  EXPECT_TRUE(row(1).node("received").visible());

  choose(single);
  ASSERT_TRUE(canClaim(1));
  EXPECT_FALSE(canClaim(3));
  tap("cell 1/receive_btn");  // one recharge of that size, three are allowed
  ticks(5);
  closeDialog();
  EXPECT_EQ(count(1), "1/3");
  EXPECT_FALSE(canClaim(1));
  EXPECT_TRUE(row(1).node("receive_btn").visible());

  choose(recruiting);
  EXPECT_EQ(count(2), "540/500");
  tap("cell 1/receive_btn");
  ticks(5);
  closeDialog();
  EXPECT_TRUE(row(1).node("received").visible());

  // The open page goes on at midnight.
  for (int day = 0; day < 7; ++day) {
    server.moveClock(oneDay);
    ticks(10);
  }
  EXPECT_EQ(count(1), "0/100");
  EXPECT_FALSE(canClaim(1));
}

TEST_F(FestivalTest, DrawsAreFreeOnceADayAndThenAskBeforeTheyCost) {
  open(draws);
  const auto ingots = [] { return DataManager::getUserInfo().gold; };
  EXPECT_EQ(count(1), "(免费次数:1)");
  me().user.gold = 60;
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  tap("cell 1/receive_btn");
  ticks(5);
  closeDialog();
  EXPECT_GE(ingots(), 60);
  EXPECT_EQ(count(1), "(消耗:20元宝)");
  const std::size_t asked = link.sent.size();
  tap("cell 1/receive_btn");
  ticks(10);
  EXPECT_EQ(view("ConsumeWarnView")->panel().textOf("msg"),
            "您今天的免费次数已用完，是否花费20元宝继续抽奖？");
  tap("cancel_btn");
  ticks(10);
  EXPECT_EQ(link.sent.size(), asked);
  tap("cell 1/receive_btn");
  ticks(10);
  tap("sure_btn");
  ticks(5);
  closeDialog();
  tap("cell 1/receive_btn");  // agreed once
  ticks(5);
  EXPECT_FALSE(view("ConsumeWarnView"));
  EXPECT_EQ(link.sent.size(), asked + 2);
  closeDialog();

  server.moveClock(oneDay);
  ticks(10);
  EXPECT_EQ(count(1), "(免费次数:1)");
}

// Also when midnight makes the draw free between the question and the answer.
TEST_F(FestivalTest, ADrawTakesAsManyTicketsAsItSays) {
  open(draws);
  const int ticket = DataManager::getDrawList().at(2).toolId;
  const int held = DataManager::getToolNum(ticket);
  ASSERT_GE(held, 10);
  drag({650, 80}, {0, 200});
  EXPECT_EQ(count(3), "(消耗:5张福券)");
  tap("cell 3/receive_btn");
  ticks(10);
  tap("sure_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getToolNum(ticket), held - 5);
  EXPECT_EQ(me().count(ItemType::material, ticket), held - 5);
}

TEST_F(FestivalTest, TheCountDownFollowsTheServersClockAndStopsAtTheEnd) {
  const std::int64_t now = server.now();
  server.act("Activity.getDisplayAcitvity", [&](testserver::Player&) -> Json {
    return {{"acl",
             {{{"tp", 46}, {"tt", "聚宝盆"}},
              {{"tp", 9}, {"tt", "充值送礼"}, {"et", now + 97389 * second}},
              {{"tp", 9}, {"tt", "again"}},
              {{"tp", 3}}}}};
  });
  open();
  EXPECT_EQ(DataManager::getSystemActivityList().size(), 4U);
  EXPECT_EQ(countdown().substr(0, 5), "27:03");
  choose(2);
  EXPECT_EQ(countdown(), "");
  EXPECT_EQ(rows(), 0U);
  choose(1);
  clock.advance(100'000 * second);
  ticks(40);
  EXPECT_EQ(countdown(), "00:00");
  EXPECT_THROW(tap("tabs/choice 3"), std::runtime_error) << "one tab for each event we know";
}

TEST_F(FestivalTest, ARefusalChangesNothingWhateverItCarries) {
  open(single);
  server.act("Activity.receiveOncePayReward", [](testserver::Player&) -> Json {
    throw testserver::Refused{2950,
                              {{"uprl", {{"rid", 6}, {"ts", 3}, {"st", 1}}},
                               {"dr", {{"tls", {{{"tt", 1001}, {"tid", 100006}, {"cnt", 9}}}}}}}};
  });
  const int held = DataManager::getToolNum(100006);
  tap("cell 1/receive_btn");
  ticks(5);
  EXPECT_TRUE(canClaim(1));
  EXPECT_EQ(DataManager::getToolNum(100006), held);

  server.mood = {.code = 2950, .codeOf = "Activity.showCostReward"};
  drag({120, 80}, {0, 100});
  choose(recruiting + 1);
  EXPECT_EQ(rows(), 0U) << "not what another event pays";
}

}  // namespace
}  // namespace client
