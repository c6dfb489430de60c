#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/PkEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// The ladder's shop stands for all token shops.
class TokenShopTest : public ClientTest {
 protected:
  TokenShopTest() {
    enterTown();
    player().user.prestige = 2000;
    dispatchEvent(Events::Pk_Controller_ExchangeView_Show);
    ticks(30);
  }
  testserver::Player& player() { return server.player("@d1"); }
  View* shop() { return view("ExchangeView"); }
  std::string shown(const char* text) { return shop()->panel().textOf(text); }
  bool isExchanged(int offer) {
    const auto& cells = shop()->panel().list().getItemList();
    return cells[static_cast<std::size_t>(offer) - 1]->node("exchanged").visible();
  }
  auto asked() {
    return std::ranges::count_if(link.sent, [](const Json& one) {
      return engine::json::text(one, "act") == "MysteryMall.refresh";
    });
  }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    EXPECT_EQ(DataManager::getEquipBagNum(), static_cast<int>(player().equipment.size()));
    for (const ItemRef& tool : player().tools)
      EXPECT_EQ(tool.type == ItemType::fragment ? DataManager::getFragmentNum(tool.id)
                                                : DataManager::getToolNum(tool.id),
                tool.count)
          << tool.id;
    EXPECT_EQ(shown("tokens"), std::to_string(player().user.prestige));
  }
};

TEST_F(TokenShopTest, AnOfferIsPaidForOnceAndIsGone) {
  tap("cell 2/exchange_btn");
  ticks(20);
  EXPECT_EQ(toast(), "兑换成功");
  EXPECT_LT(player().user.prestige, 2000);
  EXPECT_TRUE(isExchanged(2));
  EXPECT_FALSE(isExchanged(1));
  expectSameAsServer();

  tap("close_btn");
  dispatchEvent(Events::Pk_Controller_ExchangeView_Show);
  ticks(30);
  EXPECT_TRUE(isExchanged(2)) << "the server remembers";

  server.mood = {.code = 2001, .codeOf = "MysteryMall.exchange"};
  tap("cell 1/exchange_btn");
  ticks(20);
  EXPECT_EQ(toast(), "声望不足");
  EXPECT_FALSE(isExchanged(1));
  expectSameAsServer();
}

TEST_F(TokenShopTest, WhoHasTooFewTokensIsToldSo) {
  player().user.prestige = 1;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(5);
  tap("cell 1/exchange_btn");
  EXPECT_EQ(toast(), "您的声望不够");
  EXPECT_EQ(player().user.prestige, 1);
}

TEST_F(TokenShopTest, OtherOffersCostCopperThreeTimesADayAndThenIngots) {
  const UserInfoRecord before = player().user;
  for (int times = 1; times <= 2; ++times) {
    tap("refresh_btn");
    ticks(15);
  }
  EXPECT_EQ(player().user.copper, before.copper - 4000);
  EXPECT_EQ(shown("refreshes_left"), "18 / 20");
  EXPECT_FALSE(view("WarnView", ViewType::warn));
  tap("refresh_btn");
  ticks(15);
  EXPECT_TRUE(view("WarnView", ViewType::warn)) << "from now on it costs ingots";
  tap("sure_btn");
  ticks(15);
  EXPECT_EQ(player().user.copper, before.copper - 6000);
  EXPECT_EQ(shown("refresh_price"), "20");
  tap("refresh_btn");
  ticks(15);
  EXPECT_EQ(player().user.gold, before.gold - 20);
  expectSameAsServer();
}

TEST_F(TokenShopTest, OtherOffersShowFromTheFirstOn) {
  const auto scrolled = [this] { return shop()->panel().list().area().content().position().x; };
  drag({600, 260}, {-300, 0});
  ticks(40);
  const float far = scrolled();
  ASSERT_LT(far, -100);
  tap("cell 5/exchange_btn");
  ticks(20);
  EXPECT_EQ(scrolled(), far) << "the same offers stay where they are";
  tap("refresh_btn");
  ticks(20);
  EXPECT_EQ(scrolled(), 0);
}

TEST_F(TokenShopTest, WhenNothingIsOnOfferOneCanAskForMore) {
  server.mood.says["MysteryMall.refresh"] = {{"mls", Json::array()}, {"nntp", 2}, {"mts", 20}};
  tap("refresh_btn");
  ticks(15);
  ASSERT_EQ(shop()->panel().list().count(), 0);
  server.mood = {};
  tap("refresh_btn");
  ticks(15);
  EXPECT_GT(shop()->panel().list().count(), 0);
}

// It asks by itself when the time has come, and less and less often while nothing newer comes.
TEST_F(TokenShopTest, TheOffersChangeAtTheirHour) {
  const auto before = asked();
  ticks(20 * 30);
  EXPECT_EQ(asked(), before);
  constexpr std::int64_t oneDay = 86'400'000;
  clock.advance(oneDay);
  ticks(3 * 30);
  EXPECT_EQ(asked(), before + 1);
  EXPECT_FALSE(game->overlay.showing());

  server.mood.says["MysteryMall.refresh"] = {{"rct", 1}, {"mls", Json::array()}};
  clock.advance(oneDay);
  ticks(60 * 30);
  EXPECT_GT(asked(), before + 3);
  EXPECT_LT(asked(), before + 7);
}

}  // namespace
}  // namespace client
