#include <fmt/format.h>

#include <map>

#include "ClientTest.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/SettingEvents.h"
#include "client/home/HeroListShowView.h"
#include "client/home/HomeView.h"
#include "client/home/Town.h"
#include "client/layer/Controls.h"

namespace client {

class HomeTest : public ClientTest {};

TEST_F(HomeTest, TownAfterLogin) {
  enterTown();
  View& home = *view("HomeView", ViewType::panel);
  EXPECT_EQ(home.panel().textOf("name"), "云中客");
  EXPECT_EQ(home.panel().textOf("copper_txt"), "35W");
  EXPECT_EQ(home.panel().textOf("gold_txt"), "12860");
  save("home");
  tap(home, "circle_btn");
  ticks(10);
  save("home_bars");
  tap(home, "head_bg_btn");
  ticks(12);
  ASSERT_TRUE(view("UserInfoView", ViewType::dialog));
  save("user_info");
  EXPECT_TRUE(game->engine.pictures.missing().empty()) << game->engine.pictures.missing().front();
}

// Floating houses pass behind it.
TEST_F(HomeTest, ATapOnTheHeaderOpensNoHouse) {
  enterTown();
  const View& home = *view("HomeView", ViewType::panel);
  for (float x = 100; x < 380; x += 20) {
    tapAt({x, 400});
    ticks(10);
    EXPECT_EQ(view("HomeView", ViewType::panel), &home) << x;
    EXPECT_EQ(toast(), "") << x;
  }
}

TEST_F(HomeTest, TheShowcaseTurnsByItselfAndLeadsToTheFormation) {
  enterTown();
  HeroListShowView showcase;
  showcase.Show();
  showcase.update();
  const auto shown = [&] {
    return static_cast<const HeroTake&>(*showcase.panel().child("hero")).data().heroId;
  };
  const auto at = [](int place) { return DataManager::getHeroByBattlePos(place)->row().heroId; };
  EXPECT_EQ(shown(), at(1));
  ticks(5 * 30 + 25);
  EXPECT_EQ(shown(), at(2));
  drag({250, 240}, {60, 0});
  ticks(20);
  EXPECT_EQ(shown(), at(3));
  ticks(4 * 30 + 5);
  drag({250, 240}, {60, 0});  // just before he would have left by himself
  ticks(40);
  EXPECT_EQ(shown(), at(4));
  drag({250, 240}, {-60, 0});
  EXPECT_EQ(shown(), at(4));
  tapAt({250, 240});
  ticks(25);
  EXPECT_FALSE(showcase.isShow());
  EXPECT_TRUE(view("HeroEmbattleView", ViewType::panel));
  EXPECT_EQ(DataManager::getSelectHeroPos(), 4);
}

TEST_F(HomeTest, HousesOpenWithTheLevelOfWhoeverIsInTown) {
  enterTown();
  const auto isOpen = [this] {
    const auto& town = view("HomeView", ViewType::panel)->panel().part<Town>("town");
    return std::ranges::any_of(town.children(), [](const auto& node) {
      const auto* one = dynamic_cast<const HomeNode*>(node.get());
      return one && one->info.level > 20 && one->house();
    });
  };
  UserInfoRecord user = DataManager::getUserInfo();
  for (const int level : {20, 60}) {
    user.level = level;
    link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
    ticks(3);
    EXPECT_EQ(isOpen(), level == 60) << level;
  }
}

TEST_F(HomeTest, TwoQuickTapsLeaveOneScreenOnly) {
  enterTown();
  const auto tapTwice = [this](Vec2 at) {
    tapAt(at);
    ticks(5);
    tapAt(at);
    ticks(30);
  };
  dispatchEvent(Events::Hero_Controller_HeroListView_Show);
  ticks(30);
  const Vec2 back = middleOf(*controlOf(*view("HeroListView", ViewType::panel), "back_btn"));
  const Vec2 portrait = back - Vec2{20, 0};  // in town it lies there
  tapTwice(portrait);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  EXPECT_FALSE(view("UserInfoView"));

  tapAt(portrait);
  ticks(30);
  ASSERT_TRUE(view("UserInfoView"));
  tapTwice(middleOf(*controlOf(*view("UserInfoView"), "exit_btn")));
  EXPECT_FALSE(view("UserInfoView"));
  EXPECT_TRUE(view("HomeView", ViewType::panel)) << "the events lie under its way out";
}

TEST_F(HomeTest, OneEntersAHouseByItsNameAndItsRockAsWell) {
  enterTown();
  constexpr Rect window{60, 60, 640, 330};  // beside the bars
  std::map<std::string, int> entered;
  for (const TownEntry& entry : townEntries()) {
    for (const Vec2 fromName : {Vec2{}, Vec2{0, -20}}) {
      const auto house =
          controlOf(*view("HomeView", ViewType::panel), fmt::format("house {}", entry.picture));
      const Vec2 name = house ? middleOf(*house) - entry.house : Vec2{};
      if (!window.contains(name)) continue;
      tapAt(name + fromName);
      ticks(30);
      EXPECT_FALSE(view("HomeView", ViewType::panel)) << "house " << entry.picture;
      ++entered[top()->name()];
      dispatchEvent(Events::Home_Controller_HomeView_Show);
      ticks(30);
    }
  }
  EXPECT_GE(entered.size(), 5U);
  for (const auto& [room, times] : entered) EXPECT_EQ(times, 2) << room;
}

TEST_F(HomeTest, AGiftCodeBringsWhatItPromises) {
  enterTown();
  dispatchEvent(Events::Setting_Controller_GiftView_Show);
  ticks(5);
  View& gift = *view("GiftCodeView", ViewType::dialog);
  const auto send = [&](const char* code) {
    gift.panel().editBox("code").setText(code);
    tap(gift, "sure_btn");
    ticks(5);
  };
  send("wrong");
  EXPECT_TRUE(gift.isShow());
  const int before = DataManager::getToolNum(KnownItem::recruitOrder);
  send("yantai");
  EXPECT_FALSE(gift.isShow());
  EXPECT_EQ(DataManager::getToolNum(KnownItem::recruitOrder), before + 5);
  EXPECT_TRUE(view("OpenBoxView", ViewType::dialog));
  ticks(10);
  save("gift");
}

TEST_F(HomeTest, ThePlayersRecordChangesUnderHisEyes) {
  enterTown();
  View& home = *view("HomeView", ViewType::panel);
  UserInfoRecord user = DataManager::getUserInfo();
  user.gold = 345678;
  for (user.level = 38; user.level < 40; ++user.level)
    link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  link.push("User.pushReward", {{"bos", {{{"id", 1}, {"status", 0}}}}});
  ticks(2);
  EXPECT_EQ(home.panel().textOf("gold_txt"), "34W");
  EXPECT_EQ(home.panel().textOf("level"), "lv.39");
  EXPECT_TRUE(DataManager::getShowGuideStatus());
  EXPECT_TRUE(DataManager::getGiftListState());
  // A new day: nothing has been bought yet.
  DataManager::reduceBuyPowerLimit();
  const int left = DataManager::getBuyPowerLimit();
  link.push("User.pushMidnightData", {{"uinfo", writeRecord(user)}, {"rsft", 0}});
  ticks(2);
  EXPECT_GT(DataManager::getBuyPowerLimit(), left);
}

TEST_F(HomeTest, BarsSlideOutAndBackHoweverFastTheyAreTapped) {
  enterTown();
  View& home = *view("HomeView", ViewType::panel);
  for (int i = 0; i < 3; ++i) {
    tap(home, "circle_btn");
    ticks(i);
  }
  ticks(10);
  tapAt({755, 100});
  ticks(10);
  EXPECT_TRUE(view("SettingView", ViewType::dialog));
}

TEST_F(HomeTest, WhatOpensWithALevelIsOpenWhenTheTownIsBuiltAgain) {
  enterTown();
  const auto reach = [this](int level) {
    UserInfoRecord user = DataManager::getUserInfo();
    user.level = level;
    link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
    ticks(2);
    view("HomeView", ViewType::panel)->Close();
    dispatchEvent(Events::Home_Controller_HomeView_Show);
    ticks(5);
  };
  reach(3);
  save("home_level_3");
  tap("vip");
  EXPECT_EQ(toast(), "4级开放");
  reach(4);
  tap("vip");
  ticks(5);
  EXPECT_TRUE(view("VipView"));
}

TEST_F(HomeTest, TheTownScrollsToItsEndsAndNoFurther) {
  enterTown();
  auto& home = *static_cast<HomeView*>(view("HomeView", ViewType::panel));
  const auto places = [&home] {
    std::vector<float> found;
    for (const auto& child : home.panel().part<Town>("town").children())
      if (dynamic_cast<HomeNode*>(child.get())) found.push_back(child->position().x);
    return found;
  };
  const auto before = places();
  ASSERT_EQ(before.size(), townEntries().size());
  home.setViewPos(300);
  const auto end = places();
  for (std::size_t i = 0; i < before.size(); ++i) {
    // In drawing order, not in the table's: the way tells which share it was.
    EXPECT_LE(before[i] - end[i], 180.01F);
    EXPECT_GE(before[i] - end[i], 1.49F);
  }
  home.setViewPos(300);
  EXPECT_EQ(places(), end);
  home.setViewPos(-300);
  for (std::size_t i = 0; i < before.size(); ++i) EXPECT_NEAR(places()[i], before[i], 0.01F);
}

TEST_F(HomeTest, TheHeaderTakesTapsAndLeavesDrags) {
  enterTown();
  const auto slide = [this](engine::Vec2 from, engine::Vec2 to) {
    game->engine.touches.down(0, from);
    ticks(1);
    game->engine.touches.move(0, to);
    ticks(1);
    game->engine.touches.up(0, to);
    ticks(2);
    return view("ConsumeWarnView", ViewType::dialog) != nullptr;
  };
  EXPECT_FALSE(slide({400, 470}, {411, 470}));
  EXPECT_TRUE(slide({400, 470}, {408, 470}));
}

TEST_F(HomeTest, BadgesFollowTheStoreBothWays) {
  enterTown();
  const auto summary = [this] {
    return view("HomeView", ViewType::panel)->panel().node("tips").visible();
  };
  DataManager::setNewEmail(false);
  dispatchEvent(Events::Home_Controller_NewMailView_Update);
  DataManager::clearNotification("301");
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
  EXPECT_FALSE(summary());
  link.push("User.pushNotifications", {{"nfs", {301}}});
  ticks(2);
  EXPECT_TRUE(summary());
  DataManager::clearNotification("301");
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
  EXPECT_FALSE(summary());
}

TEST_F(HomeTest, ChatRemindsOnceAtATime) {
  enterTown();
  const auto lights = [this] {  // what lies on the button beside the button itself
    return view("HomeView", ViewType::panel)->panel().node("chat_btn").children().size() - 1;
  };
  const auto remind = [] { dispatchEvent(Events::Home_Controller_Remind_Receive_Chat_Message); };
  remind();
  remind();
  ticks(8);
  EXPECT_EQ(lights(), 1U);
  save("chat_reminder");
  dispatchEvent(Events::Home_Controller_HomeView_Close);
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  EXPECT_EQ(lights(), 0U);
  remind();
  EXPECT_EQ(lights(), 1U);
  ticks(300);
  EXPECT_EQ(lights(), 0U);
}

TEST_F(HomeTest, NewPlayerChoosesANameAndEnters) {
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("CreateUserView", ViewType::panel) != nullptr; }));
  ticks(20);
  save("create");
  View& create = *view("CreateUserView", ViewType::panel);
  const std::string name = create.panel().editBox("name").text();
  EXPECT_FALSE(name.empty());
  tap(create, "create_btn");
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  EXPECT_EQ(DataManager::getUserName(), name);
  ticks(30);
  save("home_new");
}

}  // namespace client
