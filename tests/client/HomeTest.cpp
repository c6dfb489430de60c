#include "ClientTest.h"
#include "client/setting/SettingEvents.h"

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
  EXPECT_TRUE(view("BoxView", ViewType::dialog));
  ticks(10);
  save("gift");
}

TEST_F(HomeTest, ThePlayersRecordChangesUnderHisEyes) {
  enterTown();
  View& home = *view("HomeView", ViewType::panel);
  UserInfoRecord user = DataManager::getUserInfo();
  user.gold = 345678;
  user.level = 39;
  link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  link.push("User.pushReward", {{"bos", {{{"id", 1}, {"status", 0}}}}});
  ticks(2);
  EXPECT_EQ(home.panel().textOf("gold_txt"), "34W");
  EXPECT_EQ(home.panel().textOf("level"), "lv.39");
  EXPECT_TRUE(DataManager::handOver().isCanShowGuide);
  EXPECT_TRUE(DataManager::getGiftListState());
  // A new day: nothing has been bought yet.
  link.push("User.pushMidnightData", {{"uinfo", writeRecord(user)}, {"rsft", 0}});
  ticks(2);
  EXPECT_EQ(DataManager::getUserLevel(), 39);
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
