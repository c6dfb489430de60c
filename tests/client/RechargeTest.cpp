#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/core/Alert.h"
#include "client/core/ConfigManager.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/native/PartnerBridge.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr int pay = 7;  // the bridge's call
constexpr const char* createOrder = "/webApi/createOrder.do";

class RechargeTest : public ClientTest {
 protected:
  RechargeTest() { enterTown(); }

  testserver::Player& player() { return server.player("@d1"); }
  void openFromTown() {
    tapAt({720, 455});  // the ingot counter
    ASSERT_TRUE(waitFor([this] { return cells() > 0; }));
    ticks(20);
  }
  View* screen() { return view("RechargeView", ViewType::panel); }
  int cells() { return screen() ? screen()->panel().list().count() : 0; }
  auto payments() {
    return std::ranges::count_if(bridge.asked, [](const Json& call) {
      return engine::json::small(call, "javaMethodId") == pay;
    });
  }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
  }
};

TEST_F(RechargeTest, ThirtyYuanBecomeIngotsAndAHigherLevel) {
  player().user.payAmount = 4900;  // a hundred short of level 8
  openFromTown();
  const std::int64_t before = DataManager::getUserInfoGold();
  tap("cell 2");
  EXPECT_TRUE(waitFor([this] { return toast() == "支付成功"; }));
  EXPECT_EQ(DataManager::getUserInfoGold(), before + 2 * 300) << "doubled the first time";
  EXPECT_EQ(DataManager::getVipLevel(), 8);
  expectSameAsServer();
  ticks(10);
  EXPECT_EQ(screen()->panel().textOf("recharging_txt"), "1800");
  EXPECT_FALSE(screen()->panel().list().getItemList()[1]->node("first").visible());
  tap("cell 2");
  ticks(20);
  EXPECT_EQ(DataManager::getUserInfoGold(), before + 3 * 300);
  expectSameAsServer();

  tap("view_vip_freedom_btn");  // what the new level brings, and its gift
  ASSERT_TRUE(waitFor([this] { return view("VipView") != nullptr; }));
  tap("receive_btn");
  EXPECT_TRUE(waitFor([this] { return toast() == "领取成功"; }));
  EXPECT_EQ(DataManager::getUserInfoGold(), before + 3 * 300 + 80);
  expectSameAsServer();
}

// However a payment ends: what was paid for is there once, and the next one can begin.
TEST_F(RechargeTest, EveryEndLeavesTheRightAmount) {
  struct Case {
    const char* what;
    std::function<void()> trouble;
    std::string says;
    bool paid;
  };
  const Case cases[] = {
      {"a push comes between", [this] { server.mood.pushesFirst = true; }, "支付成功", true},
      {"the player thinks better of it", [this] { partner.refuseWith = 2000; }, "取消支付", false},
      {"the partner refuses", [this] { partner.refuseWith = 3000; }, "暂时不能使用", false},
      {"nobody knows how it ended", [this] { bridge.loses = true; }, "创建订单成功", true},
      {"a partner without status", [this] { partner.terse = true; }, "支付成功", true},
      {"a status that nobody knows", [this] { partner.refuseWith = 4711; }, "暂时不能使用", false},
      {"an order that does not say for what, so that the partner is asked",
       [this] { http.files[createOrder] = R"({"rc":1000})"; }, "没有这个订单", false},
      {"the web API fails", [this] { http.status = 500; }, "网络异常,订单创建失败", false},
      {"no order", [this] { http.files[createOrder] = R"({"rc":2001})"; }, "订单创建失败", false},
      {"an order for something else",
       [this] { http.files[createOrder] = R"({"rc":1000,"waresId":6,"price":30})"; },
       "订单创建失败", false},
      {"another price",
       [this] { http.files[createOrder] = R"({"rc":1000,"waresId":3,"price":648})"; },
       "订单创建失败", false}};
  openFromTown();
  for (const auto& [what, trouble, says, paid] : cases) {
    SCOPED_TRACE(what);
    const std::int64_t recharged = DataManager::getPayAmount();
    trouble();
    tap("cell 3");
    ticks(10);
    EXPECT_EQ(toast(), says);
    EXPECT_EQ(DataManager::getPayAmount(), recharged + (paid ? 980 : 0));
    expectSameAsServer();
    server.mood = {};
    partner.refuseWith = 0;
    bridge.loses = partner.terse = false;
    http.status = 200;
    http.files.clear();
  }
}

TEST_F(RechargeTest, OnePaymentAtATimeAndARestartLosesNone) {
  openFromTown();
  const std::int64_t before = DataManager::getUserInfoGold();
  bridge.stalls = true;
  tap("cell 2");
  ticks(10);
  tap("cell 4");
  EXPECT_EQ(toast(), "上一笔支付还没有完成");
  EXPECT_EQ(payments(), 1);

  const Json payment = bridge.asked.back();
  bridge.stalls = false;
  remake();
  EXPECT_EQ(partner.call(payment)["status"], 0);
  EXPECT_EQ(partner.call(payment)["status"], 0) << "it may say so again";
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  EXPECT_EQ(DataManager::getUserInfoGold(), before + 600);
  expectSameAsServer();
}

// Some payment windows are left without a word.
TEST_F(RechargeTest, WhoComesBackFromAnAbandonedPaymentCanPay) {
  openFromTown();
  bridge.stalls = true;
  tap("cell 2");
  ticks(10);
  bridge.stalls = false;
  tap("back_btn");
  ticks(30);
  openFromTown();
  tap("cell 2");
  EXPECT_TRUE(waitFor([this] { return toast() == "支付成功"; }));
}

TEST_F(RechargeTest, AnOrderThatReachedNobodyBlocksNothing) {
  openFromTown();
  http.fails = true;
  tap("cell 2");
  ASSERT_TRUE(waitFor([this] { return view("WarnView", ViewType::warn) != nullptr; }));
  alert("the line was cut, too");  // takes the place of "try again"
  ticks(10);
  tap("sure_btn");
  ticks(10);
  http.fails = false;
  tap("cell 2");
  EXPECT_TRUE(waitFor([this] { return toast() == "支付成功"; }));
  expectSameAsServer();
}

// What the card promises, on each of its thirty days and not longer.
TEST_F(RechargeTest, TheMonthCardPaysEveryDay) {
  constexpr std::int64_t day = 24 * 3'600'000;
  constexpr int cardsTask = 15;
  const auto claim = [this] {
    const std::int64_t before = player().user.gold;
    dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_GetAwardList, {cardsTask});
    ticks(10);
    EXPECT_EQ(DataManager::getUserInfoGold(), player().user.gold);
    return player().user.gold - before;
  };
  EXPECT_EQ(claim(), 0);
  openFromTown();
  tap("cell 1");
  ticks(10);
  EXPECT_EQ(claim(), 120);
  EXPECT_EQ(claim(), 0);
  server.moveClock(29 * day);
  ticks(5);
  EXPECT_EQ(claim(), 120);
  server.moveClock(day);
  ticks(5);
  EXPECT_EQ(claim(), 0);
}

TEST_F(RechargeTest, AnAnswerThatGotLostIsNoFailure) {
  http.fails = true;
  std::optional<Json> answer;
  PartnerBridge(http, "partner").call({{"javaMethodId", pay}}, [&](const auto& came) {
    answer = came;
  });
  ticks(2);
  ASSERT_TRUE(answer);
  EXPECT_NE(engine::json::text(*answer, "error").find("自动到账"), std::string::npos);
}

TEST_F(RechargeTest, BackLeadsToWhereItWasOpened) {
  for (const bool fromMarket : {true, false}) {
    dispatchEvent(Events::Recharge_Controller_RechargeView_Show, {.fromMarket = fromMarket});
    ticks(30);
    tap("back_btn");
    ticks(30);
    EXPECT_TRUE(view(fromMarket ? "MallView" : "HomeView", ViewType::panel)) << fromMarket;
  }
}

TEST_F(RechargeTest, WhoPlaysWithoutAnAccountPaysForHimself) {
  server.letIn("u2@d3").guideKeys.clear();  // or the news would open
  testRequests = {{"User.login", {{"uid", "u2"}, {"sid", "d3"}, {"tk", "token-u2"}}}};
  link.drop();
  remake();
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  ticks(30);
  openFromTown();
  tap("cell 2");
  EXPECT_TRUE(waitFor([this] { return toast() == "支付成功"; }));
  EXPECT_EQ(DataManager::getUserInfoGold(), server.player("u2@d3").user.gold);
  EXPECT_EQ(DataManager::getPayAmount(), 3600 + 300);
}

class RechargeOnAppleTest : public ClientTest {
 protected:
  RechargeOnAppleTest() : ClientTest(Platform::ios) {}
};

TEST_F(RechargeOnAppleTest, AnAccountPaysForItselfAndThereIsNoMonthCard) {
  ConfigManager::saveLoginInfo("key_click_after_talk", clock.wallSeconds());
  server.letIn("u1@d7");
  game->startup(false);
  ASSERT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
  ticks(12);
  tap("start_btn_btn");
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  dispatchEvent(Events::Recharge_Controller_RechargeView_Show);
  ticks(30);
  ASSERT_EQ(DataManager::getGoldSetList().front()->money, 25);
  EXPECT_EQ(view("RechargeView", ViewType::panel)->panel().list().count(), 5);
  tap("cell 1");
  EXPECT_TRUE(waitFor([this] { return toast() == "支付成功"; }));
  EXPECT_EQ(DataManager::getUserInfoGold(), server.player("u1@d7").user.gold);
  EXPECT_EQ(DataManager::getPayAmount(), 3600 + 300);
}

}  // namespace
}  // namespace client
