#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// From the town, by its houses and buttons alone.
class ShoppingTest : public ClientTest {
 protected:
  ShoppingTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  void goHome(const char* button = "back_btn") {
    tap(button);
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    ticks(20);
  }
};

TEST_F(ShoppingTest, ADayInTheTown) {
  const std::int64_t gold = player().user.gold;
  const int places = player().user.heroBagLimit;
  tap("house 8");
  ticks(40);
  tap("cell 1");  // room for more heroes
  tap("sure_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getHeroBagLimit(), places + 5);
  EXPECT_EQ(player().user.gold, gold - 50);

  player().give({{ItemType::material, KnownItem::shopToken, 1000}});
  DataManager::insertToolById(KnownItem::shopToken, 1000);
  const int tokens = DataManager::getToolNum(KnownItem::shopToken);
  tap("tabs/togglebar2");
  ticks(20);
  tap("TheSecretShopView/cell 1/exchange_btn");
  ticks(20);
  EXPECT_EQ(toast(), "兑换成功");
  EXPECT_LT(DataManager::getToolNum(KnownItem::shopToken), tokens);
  goHome();

  tap("house 2");
  ticks(30);
  const int heroes = DataManager::getHeroBagNum();
  tap("free_2_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getHeroBagNum(), heroes + 1);
  tap("back_btn");
  ticks(10);
  tap("ten_2_btn");
  ticks(260);
  EXPECT_EQ(DataManager::getHeroBagNum(), heroes + 11);
  tap("back_btn");
  ticks(10);
  goHome();
}

}  // namespace
}  // namespace client
