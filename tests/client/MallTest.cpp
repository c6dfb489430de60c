#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/MallEvents.h"
#include "client/events/UserEvents.h"
#include "client/mall/MallPopupView.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr int roomForHeroes = 101, tenGongs = 106, cheapSpear = 107;

class MallTest : public ClientTest {
 protected:
  MallTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  void setProfile(const std::function<void(UserInfoRecord&)>& change) {
    change(player().user);
    link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
    ticks(5);
  }
  void openGood(int good) {
    dispatchEvent(Events::Mall_Controller_MallPopupView_Show, good);
    ticks(30);
    ASSERT_TRUE(view("MallPopupView"));
  }
  std::string shown(const char* text) { return view("MallPopupView")->panel().textOf(text); }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    EXPECT_EQ(DataManager::getEquipBagNum(), static_cast<int>(player().equipment.size()));
  }
};

TEST_F(MallTest, MoneyAndRoomLimitWhatOneBuys) {
  setProfile([](UserInfoRecord& user) {
    user.gold = 170;
    user.heroBagLimit = 100;
  });
  openGood(roomForHeroes);
  tap("plus_ten_btn");
  EXPECT_EQ(shown("buynum"), "3");
  EXPECT_EQ(shown("price"), "150");
  tap("minus_one_btn");
  EXPECT_EQ(shown("buynum"), "2");
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(toast(), "购买成功");
  EXPECT_EQ(DataManager::getHeroBagLimit(), 110);
  EXPECT_EQ(DataManager::getUserInfoGold(), 70);
  expectSameAsServer();
}

TEST_F(MallTest, APieceArrivesOnceAndARefusalChangesNothing) {
  openGood(cheapSpear);
  const int before = DataManager::getEquipBagNum();
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getEquipBagNum(), before + 1);
  expectSameAsServer();
  openGood(cheapSpear);
  server.mood.code = 2104;
  server.mood.codeOf = "Mall.buy";
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getEquipBagNum(), before + 1);
  EXPECT_NE(toast(), "购买成功");
  expectSameAsServer();
}

TEST_F(MallTest, SomeGoodsAskForAVipLevelAndEndForToday) {
  setProfile([](UserInfoRecord& user) { user.vipLevel = 2; });
  openGood(tenGongs);
  tap("sure_btn");
  EXPECT_EQ(toast(), "需要VIP3才能购买");
  ASSERT_TRUE(view("MallPopupView"));
  tap("close_btn");
  setProfile([](UserInfoRecord& user) { user.vipLevel = 3; });
  openGood(tenGongs);
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getGoodsInfoById(tenGongs)->dailyRemainder, 0);
  const std::int64_t gold = player().user.gold;
  openGood(tenGongs);
  tap("sure_btn");  // the server says that there is none left
  ticks(20);
  EXPECT_EQ(player().user.gold, gold);
  expectSameAsServer();
}

TEST_F(MallTest, TheMarketShowsWhatIsLeftOfTheMoney) {
  dispatchEvent(Events::Mall_Controller_MallView_Show);
  ticks(40);
  View* market = view("MallView", ViewType::panel);
  ASSERT_TRUE(market);
  setProfile([](UserInfoRecord& user) { user.gold = 99'999; });
  tap("cell 1");
  ticks(30);
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(market->panel().textOf("txt_gold"), "99949");
  expectSameAsServer();
}

TEST_F(MallTest, APageIsAskedForWhenItIsChosen) {
  const auto asked = [&](const char* act) {
    return std::ranges::count_if(
        link.sent, [&](const Json& one) { return engine::json::text(one, "act") == act; });
  };
  dispatchEvent(Events::Mall_Controller_MallView_Show, {.tab = MallTab::mystery});
  ticks(30);
  EXPECT_EQ(asked("MysteryMall.refresh"), 1);
  EXPECT_EQ(asked("Mall.getMallList"), 0);
  tap("tabs/togglebar1");
  tap("MallMarketView/cell 1");
  tap("close_btn");
  EXPECT_EQ(asked("Mall.getMallList"), 1);
  tap("tabs/togglebar2");
  ticks(10);
  tap("tabs/togglebar1");
  ticks(10);
  EXPECT_EQ(asked("MysteryMall.refresh"), 2) << "it may have changed";
  EXPECT_EQ(asked("Mall.getMallList"), 1);
}

TEST_F(MallTest, EveryGoodIsSomethingAndIsThereAgainAfterALostConnection) {
  dispatchEvent(Events::Mall_Controller_MallView_Show);
  ticks(40);
  ASSERT_TRUE(DataManager::isCacheGoodList());
  for (const ProductRecord& good : DataManager::getGoodList()) {
    EXPECT_TRUE(getToolsInfoByToolTypeAndId(good.item)) << good.goodId;
    EXPECT_FALSE(good.goodName.empty() || good.goodDesc.empty()) << good.goodId;
    EXPECT_GT(good.discountsNum(), 0) << good.goodId;
  }
  DataManager::saveGoodList(Json::array());
  dispatchEvent(Events::Data_Ready);
  ticks(20);
  EXPECT_TRUE(DataManager::isCacheGoodList());
}

TEST_F(MallTest, TheCapFollowsEveryLimit) {
  setProfile([](UserInfoRecord& user) {
    user.gold = 1000;
    user.vipLevel = 3;
    user.heroBagLimit = 780;
    user.equipBagLimit = DataManager::getEquipBagNum() + 2;
  });
  ProductRecord good;
  good.moneyNum = 300;
  good.item = {ItemType::material, 100001, 1};
  const auto with = [&](auto change) {
    ProductRecord changed = good;
    change(changed);
    return MallPopupView::buyMaxNum(changed);
  };
  EXPECT_EQ(with([](auto&) {}), 3);
  EXPECT_EQ(with([](auto& g) { g.dailyRemainder = 2; }), 2);
  EXPECT_EQ(with([](auto& g) { g.totalRemainder = 1; }), 1);
  EXPECT_EQ(with([](auto& g) { g.totalRemainder = 0; }), 0);
  EXPECT_EQ(with([](auto& g) { g.needVipLevel = 5; }), 0);
  EXPECT_EQ(with([](auto& g) { g.moneyNum = 1, g.item.type = ItemType::heroBag; }), 4);
  EXPECT_EQ(with([](auto& g) { g.moneyNum = 1, g.item.id = 6; }), 4) << "named by its number";
  EXPECT_EQ(with([](auto& g) { g.moneyNum = 1, g.item.type = ItemType::equipment; }), 2);
  EXPECT_EQ(with([](auto& g) { g.moneyNum = 0, g.dailyRemainder = 7; }), 7);
}

}  // namespace
}  // namespace client
