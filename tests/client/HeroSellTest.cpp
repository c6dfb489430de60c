#include <fmt/format.h>

#include <algorithm>

#include "ClientTest.h"
#include "client/events/HeroEvents.h"
#include "client/store/HeroChoice.h"
#include "client/store/HeroListSorter.h"
#include "client/store/PlayerState.h"
#include "testserver/Growth.h"

namespace client {
namespace {

class HeroSellTest : public ClientTest {
 protected:
  HeroSellTest() {
    enterTown();
    dispatchEvent(Events::Hero_Controller_HeroListView_Show);
    ticks(25);
    tap("sell_btn");
    ticks(25);
  }
  UIPanel& screen() { return view("HeroSellView", ViewType::panel)->panel(); }
  static std::vector<HeroRecord> offered() {
    HeroList list = DataManager::getSellHeroList();
    HeroListSorter::StarColorLevelIdAsc(list);
    std::vector<HeroRecord> heroes;
    for (const HeroRecord* hero : list) heroes.push_back(*hero);
    return heroes;
  }
  bool held(const WireId& id) {
    const auto& atServer = server.player("@d1").heroes;
    const bool there = std::ranges::find(atServer, id, &HeroRecord::userHeroId) != atServer.end();
    EXPECT_EQ(there, DataManager::getHeroById(id) != nullptr);
    return there;
  }
  std::int64_t tokens() {
    return server.player("@d1").count(ItemType::material, KnownItem::shopToken);
  }
};

TEST_F(HeroSellTest, ThreeAreDismantledForTokens) {
  const auto heroes = offered();
  ASSERT_GE(heroes.size(), 4U);
  tap("sell_btn");
  EXPECT_EQ(toast(), "请选择武将");
  for (const char* cell : {"cell 4", "cell 2", "cell 1", "cell 3", "cell 4"}) tap(cell);
  int total = 0;
  bool asks = false;
  for (int i = 0; i < 3; ++i) {
    total += heroes[i].sellOrders;
    asks |= heroes[i].heroStar() >= 4;
  }
  EXPECT_GT(total, 0);
  EXPECT_EQ(screen().textOf("resolve"), fmt::format("共计：江山令{}", total));
  const auto before = tokens();

  server.mood.code = 2001;  // refused: everything stays, ticks too
  tap("sell_btn");
  if (asks) tap("sure_btn");
  ticks(5);
  EXPECT_EQ(toast(), "上阵武将不能分解");
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(held(heroes[i].userHeroId));
  EXPECT_EQ(screen().textOf("resolve"), fmt::format("共计：江山令{}", total));

  server.mood.code = 0;
  tap("sell_btn");
  if (asks) tap("sure_btn");
  ticks(25);
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(held(heroes[i].userHeroId));
  EXPECT_TRUE(held(heroes[3].userHeroId));
  EXPECT_EQ(tokens(), before + total);
  EXPECT_EQ(screen().textOf("resolve"), "共计：江山令0");
}

TEST_F(HeroSellTest, WhatTheirLevelsHaveCostComesBack) {
  const auto heroes = offered();
  const auto raised =
      std::ranges::find_if(heroes, [](const HeroRecord& hero) { return hero.level > 1; });
  ASSERT_NE(raised, heroes.end());
  std::int64_t cost = 0;
  for (int level = 1; level < raised->level; ++level)
    cost += testserver::rules::levelPrice(level).martialSouls;
  const auto souls = [] { return DataManager::getUserInfo().exploit; };
  const auto before = souls();

  tap(fmt::format("cell {}", raised - heroes.begin() + 1));
  tap("sell_btn");
  if (raised->heroStar() >= 4) tap("sure_btn");
  ticks(25);
  EXPECT_FALSE(held(raised->userHeroId));
  EXPECT_EQ(souls(), before + cost);
}

TEST_F(HeroSellTest, TicksOfWhoeverIsGoneFallAway) {
  const auto heroes = offered();
  tap("cell 1");
  tap("cell 2");
  server.mood.loses = "Hero.sell";
  tap("sell_btn");
  ticks(5);
  link.drop();
  ticks(3);
  tap("sure_btn");  // connects again: the server has done it
  ticks(30);
  for (int i = 0; i < 2; ++i) EXPECT_FALSE(held(heroes[i].userHeroId));
  EXPECT_EQ(screen().textOf("resolve"), "共计：江山令0");
  tap("sell_btn");
  EXPECT_EQ(toast(), "请选择武将");
}

TEST_F(HeroSellTest, FourStarsAskFirst) {
  const auto heroes = offered();
  const auto precious =
      std::ranges::find_if(heroes, [](const HeroRecord& hero) { return hero.heroStar() >= 4; });
  ASSERT_NE(precious, heroes.end());
  // Without the others he is the first of the list.
  for (const HeroRecord& hero : heroes)
    if (hero.heroStar() < 4) DataManager::RemoveHeroById(hero.userHeroId);
  dispatchEvent(Events::Hero_Controller_HeroSell_Show);
  ticks(25);
  tap("cell 1");
  const WireId chosen = offered().front().userHeroId;
  tap("sell_btn");
  ticks(10);
  tap("cancel_btn");
  ticks(10);
  EXPECT_TRUE(held(chosen));
  tap("sell_btn");
  ticks(10);
  tap("sure_btn");
  ticks(10);
  EXPECT_FALSE(held(chosen));
}

}  // namespace
}  // namespace client
