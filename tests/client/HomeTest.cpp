#include "ClientTest.h"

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
