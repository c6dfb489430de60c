#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/CornucopiaEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class CornucopiaTest : public ClientTest {
 protected:
  CornucopiaTest() {
    enterTown();
    openFromTown();
  }
  testserver::Player& player() { return server.player("@d1"); }
  void openFromTown() {
    drag({600, 200}, {-500, 0});
    tap("house 10");
    ASSERT_TRUE(waitFor([this] { return screen() && screen()->panel().list().count() == 4; }));
    ticks(20);
  }
  View* screen() { return view("CornucopiaView", ViewType::panel); }
  std::string shown(int bowl, const char* text) {
    const auto& cells = screen()->panel().list().getItemList();
    return textOf(cells[static_cast<std::size_t>(bowl) - 1]->node(text));
  }
  auto opened() {
    return std::ranges::count_if(link.sent, [](const Json& one) {
      return engine::json::text(one, "act") == "Treasure.open";
    });
  }
  void expectSameAsServer() {
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    EXPECT_EQ(screen()->panel().textOf("gold_txt"), std::to_string(player().user.gold));
  }
};

// Ingots leave and the gain arrives once, whatever comes between.
TEST_F(CornucopiaTest, ABowlIsPaidForOnce) {
  const std::int64_t gold = player().user.gold;
  tap("cell 2");
  ticks(10);
  EXPECT_EQ(player().user.gold, gold - 10);
  EXPECT_GE(player().user.exploit, 900 + 140);
  EXPECT_EQ(shown(2, "cost_txt"), "15");
  EXPECT_EQ(shown(2, "times_txt"), "25");
  expectSameAsServer();

  server.mood.pushesFirst = true;
  tap("cell 2");
  tap("cell 3");
  ticks(10);
  expectSameAsServer();

  server.mood = {.code = 2107, .codeOf = "Treasure.open"};
  const std::int64_t before = player().user.gold;
  tap("cell 1");
  ticks(10);
  EXPECT_EQ(player().user.gold, before);
  expectSameAsServer();
  server.mood = {};

  link.holdAnswers = true;
  tap("cell 1");
  const auto asked = opened();
  tapAt({130, 240});  // the overlay takes it
  EXPECT_EQ(opened(), asked);
  link.drop();  // the answer never comes
  link.holdAnswers = false;
  ASSERT_TRUE(waitFor([this] { return view("WarnView", ViewType::warn) != nullptr; }));
  tap("sure_btn");
  ASSERT_TRUE(waitFor([this] {
    return DataManager::getUserInfoGold() == player().user.gold && shown(1, "cost_txt") == "15";
  }));
  expectSameAsServer();
}

TEST_F(CornucopiaTest, ARestartInBetweenCostsNothingTwice) {
  const std::int64_t gold = player().user.gold;
  server.mood.loses = "Treasure.open";
  tap("cell 3");
  remake();
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  ticks(30);
  openFromTown();
  EXPECT_EQ(player().user.gold, gold - 10);
  EXPECT_EQ(shown(3, "cost_txt"), "15");
  expectSameAsServer();
}

// Some servers send no profile: then the answer itself changes the present amounts.
TEST_F(CornucopiaTest, WithoutAProfileTheAnswerCounts) {
  link.holdAnswers = true;
  tap("cell 1");
  link.say(Json({{"act", "Treasure.openRq"},
                 {"rc", 1000},
                 {"reqId", link.sent.back()["reqId"]},
                 {"dt", {{"returnData", {{"gt", 4000}, {"ng", 2000}, {"p", 30}, {"ts", 4}}}}}})
               .dump());
  ticks(35);
  save("bowl_four_times");
  EXPECT_EQ(DataManager::getUserInfoGold(), 12860 - 10);
  EXPECT_EQ(DataManager::getUserInfoSilver(), 356'000 + 4000);
  EXPECT_EQ(shown(1, "cost_txt"), "30");
  tap("back_btn");  // while the board still shows
  ticks(60);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
}

TEST_F(CornucopiaTest, ANoteTellsWhatIsMissing) {
  tap("cell 4");
  EXPECT_EQ(toast(), "暂未开放！请耐心等候");
  const auto note = [this](int bowl) {
    tap("cell " + std::to_string(bowl));
    ticks(10);
    const std::string picture = view("BowlNoteView")->panel().sprite("message").frame().name;
    tap("close_btn");
    ticks(10);
    return picture;
  };
  player().user.vipLevel = 0;
  for (int i = 0; i < 5; ++i) {
    tap("cell 1");
    ticks(5);
  }
  EXPECT_EQ(shown(1, "times_txt"), "0");
  EXPECT_EQ(note(1), "UICornucopia/tips_vip_txt.png");
  player().user.gold = 3;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(3);
  EXPECT_EQ(note(1), "UICornucopia/warn.png") << "money comes first";
  tap("cell 2");
  ticks(10);
  tap("recharge_btn");
  EXPECT_TRUE(waitFor([this] { return view("RechargeView", ViewType::panel) != nullptr; }));
}

}  // namespace
}  // namespace client
