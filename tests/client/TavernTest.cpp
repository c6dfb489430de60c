#include "GuidedTest.h"
#include "client/components/Texts.h"
#include "client/events/MallEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Lessons.h"

namespace client {
namespace {

constexpr std::int64_t minutes = 60'000, hours = 60 * minutes;

class TavernTest : public ClientTest {
 protected:
  TavernTest() {
    enterTown();
    const int orders = DataManager::getToolNum(KnownItem::recruitOrder);
    give({ItemType::material, KnownItem::recruitOrder, -orders});
    player().user.gold = 90'000;
    player().user.heroBagLimit = 400;
    link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
    ticks(5);
    dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
    ticks(30);
  }
  testserver::Player& player() { return server.player("@d1"); }
  UIPanel& tavern() { return view("MallRecuitView", ViewType::panel)->panel(); }
  UIPanel& reveal() { return view("TheRecruitmentOfGainView")->panel(); }
  bool shows(const char* element) { return tavern().node(element).visible(); }
  void give(const ItemRef& thing) {
    if (thing.count > 0) player().give({thing});
    if (thing.count < 0) player().pay({.things = {{thing.type, thing.id, -thing.count}}});
    DataManager::insertToolById(thing.id, static_cast<int>(thing.count));
  }
  // The heroes that came with it.
  std::vector<HeroRecord> recruit(const char* button) {
    const std::size_t before = player().heroes.size();
    tap(button);
    ticks(10);
    expectSameAsServer();
    return {player().heroes.begin() + static_cast<std::ptrdiff_t>(before), player().heroes.end()};
  }
  void leave() {
    ticks(250);
    tap("back_btn");
    ticks(10);
  }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    EXPECT_EQ(DataManager::getHeroBagNum(), static_cast<int>(player().heroes.size()));
    EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder),
              player().count(ItemType::material, KnownItem::recruitOrder));
  }
};

TEST_F(TavernTest, TheFirstGuestComesUnaskedAndForNothing) {
  const std::int64_t gold = player().user.gold;
  const auto heroes = recruit("free_1_btn");
  ASSERT_EQ(heroes.size(), 1);
  EXPECT_EQ(heroes.front().row().heroName, "毛遂");
  EXPECT_EQ(player().user.gold, gold);
  leave();
  EXPECT_TRUE(shows("paid_1_btn"));
  EXPECT_EQ(tavern().textOf("draws_left"), "9");
  EXPECT_EQ(tavern().textOf("time_1").substr(0, 5), "00:09");
  recruit("paid_1_btn");
  EXPECT_EQ(player().user.gold, gold - 50);
  leave();
  clock.advance(10 * minutes);
  ticks(40);
  EXPECT_TRUE(shows("free_1_btn"));
  recruit("free_1_btn");
  EXPECT_EQ(player().user.gold, gold - 50);
}

TEST_F(TavernTest, TheLastDrawOfADayIsFreeToo) {
  const std::int64_t gold = player().user.gold;
  for (int left = 9; left >= 0; --left) {
    ASSERT_TRUE(shows("free_1_btn"));
    recruit("free_1_btn");
    EXPECT_EQ(reveal().button("btn_recuit_1_1_btn").enabled(), left > 0);
    leave();
    EXPECT_EQ(tavern().textOf("draws_left"), std::to_string(left));
    clock.advance(10 * minutes);
    ticks(40);
  }
  EXPECT_EQ(player().user.gold, gold);
  EXPECT_FALSE(tavern().button("free_1_btn").enabled()) << "ten are all";
}

// The tutorial shows a new player these two.
TEST_F(TavernTest, ButtonsStandWhereTheTutorialPoints) {
  const auto middle = [](UIPanel& panel, const char* button) {
    return panel.node(button).toScreen()({0, 0});
  };
  const Rect first{56, 30, 160, 40}, formation{176, 26, 100, 40};
  EXPECT_TRUE(first.contains(middle(tavern(), "free_1_btn")));
  recruit("free_1_btn");
  EXPECT_TRUE(formation.contains(middle(reveal(), "embattle_btn")));
}

TEST_F(TavernTest, FiveRecruitOrdersGoBeforeIngotsButAFreeDrawTakesNone) {
  give({ItemType::material, KnownItem::recruitOrder, 8});
  const auto ingots = DataManager::getUserInfoGold();
  for (const auto& [button, left] : {std::pair("free_1_btn", 8), std::pair("paid_1_btn", 3)}) {
    recruit(button);
    EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder), left);
    leave();
  }
  EXPECT_EQ(DataManager::getUserInfoGold(), ingots);
  recruit("paid_1_btn");
  EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder), 3) << "three pay for nothing";
  EXPECT_LT(DataManager::getUserInfoGold(), ingots);
}

TEST_F(TavernTest, TenHoldOneOfFiveStarsAndMayStandInTheDoor) {
  player().user.heroBagLimit = static_cast<int>(player().heroes.size()) + 1;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(5);
  const auto heroes = recruit("ten_2_btn");
  ASSERT_EQ(heroes.size(), 10);
  EXPECT_GE(std::ranges::count_if(heroes, [](const auto& one) { return one.heroStar() == 5; }), 1);
  ticks(250);
  tap("hero 3");
  ASSERT_TRUE(view("HeroInfoView")) << "a touch tells more about him";
  EXPECT_FALSE(view("HeroInfoView")->panel().node("property_btn").visible()) << "but no values";
  view("HeroInfoView")->Close();
  ticks(10);
  tap("btn_recuit_2_10_btn");
  ticks(20);
  EXPECT_TRUE(view("ReminderWarnView")) << "the bag is full";
  EXPECT_FALSE(view("TheRecruitmentOfGainView"));
  expectSameAsServer();
}

TEST_F(TavernTest, WhoGoesOnRecruitingPaysWhatTheButtonSays) {
  for (const auto& [first, next, says] :
       {std::tuple("free_1_btn", "btn_recuit_1_1_btn", "50"),
        {"ten_2_btn", "btn_recuit_2_1_btn", ""},  // the free one is still to come
        {"ten_2_btn", "btn_recuit_2_1_btn", "300"},
        {"ten_2_btn", "btn_recuit_2_10_btn", "2700"}}) {
    recruit(first);
    ticks(250);
    const auto price = reveal().button(next).child("price");
    const std::string read = price ? textOf(*price) : "";
    EXPECT_EQ(read, says);
    const std::int64_t before = player().user.gold;
    recruit(next);
    EXPECT_EQ(before - player().user.gold, read.empty() ? 0 : std::stoi(read)) << next;
    leave();
  }
}

TEST_F(TavernTest, TheThirdWayOpensForADay) {
  player().user.vipLevel = 10;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(5);
  tap("back_btn");
  dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
  ticks(20);
  tap("closed_3_btn");
  EXPECT_EQ(toast(), "百里挑一的十连抽，可能激活");
  for (int tens = 1; tens <= 3; ++tens) {
    recruit("ten_2_btn");
    if (tens == 3) EXPECT_EQ(toast(), "千里挑一开启");
    leave();
  }
  ASSERT_TRUE(shows("ten_3_btn"));
  clock.advance(2 * hours);
  ticks(40);
  EXPECT_EQ(tavern().textOf("time_3").substr(0, 2), "21");

  remake();  // a restart gives no longer time
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  ticks(30);
  dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
  ticks(20);
  EXPECT_EQ(tavern().textOf("time_3").substr(0, 2), "21");
  const auto heroes = recruit("ten_3_btn");
  EXPECT_GE(std::ranges::count_if(heroes, [](const auto& one) { return one.heroStar() >= 5; }), 2);
  leave();
  EXPECT_TRUE(shows("closed_3_btn"));
}

TEST_F(TavernTest, WhatIsFreeAgainIsToldAndANewDayBringsNewDraws) {
  recruit("free_1_btn");
  leave();
  recruit("free_2_btn");
  leave();
  EXPECT_EQ(tavern().textOf("draws_left"), "9");
  EXPECT_FALSE(DataManager::hasNotification("201"));
  clock.advance(10 * minutes);
  ticks(5);
  EXPECT_TRUE(DataManager::hasNotification("201"));
  clock.advance(24 * hours);
  ticks(40);
  EXPECT_EQ(tavern().textOf("draws_left"), "10");
}

TEST_F(TavernTest, ARefusedDrawChangesNothing) {
  server.mood = {.code = 2103, .codeOf = "Tavern.draw"};
  recruit("ten_2_btn");
  EXPECT_EQ(toast(), "元宝不足");
  EXPECT_FALSE(view("TheRecruitmentOfGainView"));
  EXPECT_TRUE(shows("free_1_btn"));
}

class FirstGuestTest : public GuidedTest {};

TEST_F(FirstGuestTest, HisStarsAreLitBeforeTheGuideSpeaksOfHim) {
  enterTown();
  gallery::beginLesson(10);
  while (!view("TheRecruitmentOfGainView")) ASSERT_TRUE(obey());
  ticks(60);
  EXPECT_FALSE(isSpeaking());
  EXPECT_TRUE(waitFor([this] { return isSpeaking(); }));
}

}  // namespace
}  // namespace client
