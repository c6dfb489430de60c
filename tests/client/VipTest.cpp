#include "ClientTest.h"
#include "client/events/MallEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/VipEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class VipTest : public ClientTest {
 protected:
  VipTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  bool claimShows(View& screen, const char* button) {
    return screen.panel().has(button)->visible();
  }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    for (const ItemRef& stack : player().tools)
      if (stack.type == ItemType::material)
        EXPECT_EQ(DataManager::getToolNum(stack.id), stack.count) << stack.id;
  }
  void open() {
    tap("vip");
    ASSERT_TRUE(waitFor([this] { return view("VipView") != nullptr; }));
    ticks(15);
  }
};

TEST_F(VipTest, TheGiftOfTheDayComesOnce) {
  EXPECT_TRUE(DataManager::hasNotification("202"));
  open();
  EXPECT_FALSE(DataManager::hasNotification("202"));
  const int orders = DataManager::getToolNum(KnownItem::recruitOrder);
  server.mood.code = 2108, server.mood.codeOf = "Activity.receiveVipGiftBag";
  tap("receive_btn");
  ticks(10);
  EXPECT_NE(toast(), "领取成功");
  EXPECT_TRUE(claimShows(*view("VipView"), "receive_btn"));
  server.mood = {.pushesFirst = true};
  tap("receive_btn");
  ticks(10);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_FALSE(claimShows(*view("VipView"), "receive_btn"));
  EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder), orders + 2);
  expectSameAsServer();
  // The tutorial claims without a look at the button.
  dispatchEvent(Events::Vip_Controller_VipView_GetGift);
  ticks(10);
  EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder), orders + 2);
  server.moveClock(24 * 3'600'000);
  ticks(5);
  EXPECT_TRUE(DataManager::hasNotification("202"));
}

TEST_F(VipTest, BeginnersHaveAGiftToo) {
  player().user.vipLevel = 0;
  player().user.payAmount = 0;
  dispatchEvent(Events::Vip_Controller_VipView_GetGift);
  ticks(10);
  EXPECT_EQ(toast(), "领取成功");
  expectSameAsServer();
}

TEST_F(VipTest, LevelsAreTurnedInARing) {
  open();
  const auto shown = [this] { return view("VipView")->panel().sprite("title").frame().name; };
  EXPECT_EQ(shown(), "UIVipInfo/vip_7.png");
  for (int i = 0; i < 8; ++i) tap("turn_left_btn");
  EXPECT_EQ(shown(), "UIVipInfo/vip_17.png");
  tap("turn_right_btn");
  EXPECT_EQ(shown(), "UIVipInfo/vip_0.png");
}

// There is no way on from the top, on any of the three screens that show it.
TEST_F(VipTest, AtTheTopNothingIsMissing) {
  player().user.payAmount = 200'000;
  player().user.vipLevel = 16;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(2);
  const auto look = [this](const char* name, ViewType type, auto& event, const char* words) {
    dispatchEvent(event);
    ASSERT_TRUE(waitFor([&] { return view(name, type) != nullptr; })) << name;
    ticks(25);
    save(std::string(name) + "_top");
    const UIPanel& panel = view(name, type)->panel();
    for (const char* part : {"exp_progress", "exp_progress_frontground", words})
      EXPECT_FALSE(panel.node(part).visible()) << name << ": " << part;
    EXPECT_TRUE(panel.node("maxVip").visible()) << name;
  };
  look("VipView", ViewType::dialog, Events::Vip_Controller_VipView_Show, "recharge_txt");
  look("MallVipView", ViewType::panel, Events::Mall_Controller_VipInfoView_Show, "detail");
  look("RechargeView", ViewType::panel, Events::Recharge_Controller_RechargeView_Show, "vip2");
}

TEST_F(VipTest, TheShopsPageTellsTheSameAndClaimsTheSame) {
  player().user.payAmount = 150'000;
  player().user.vipLevel = 3;  // it lags behind
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  dispatchEvent(Events::Mall_Controller_VipInfoView_Show);
  ASSERT_TRUE(waitFor([this] { return view("MallVipView", ViewType::panel) != nullptr; }));
  ticks(20);
  View& page = *view("MallVipView", ViewType::panel);
  EXPECT_EQ(page.panel().textOf("vip_text"), "15W/20W");
  EXPECT_EQ(page.panel().textOf("word_1"), "50000");
  EXPECT_EQ(page.panel().textOf("word_2"), "VIP17");
  tap("get_btn");
  ticks(10);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_FALSE(claimShows(page, "get_btn"));
  expectSameAsServer();
}

}  // namespace
}  // namespace client
