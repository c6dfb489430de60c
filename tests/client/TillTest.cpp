#include <fmt/format.h>

#include "ClientTest.h"
#include "client/events/MallEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/TokenShopRequests.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// Where money becomes something else, by the screen's own buttons.
struct Till {
  const char* name;
  std::function<void()> open;
  std::string button;  // "{}" counts the purchases
  const char* act;
};

void PrintTo(const Till& till, std::ostream* out) { *out << till.name; }

class TillTest : public ClientTest, public testing::WithParamInterface<Till> {
 protected:
  TillTest() {
    enterTown();
    player().user.heroBagLimit = 400;
    player().user.gold = 90'000;
    player().user.prestige = 5000;
    player().give({{ItemType::material, KnownItem::shopToken, 1000}});
    again();
  }
  testserver::Player& player() { return server.player("@d1"); }
  // The game starts anew on what the server knows.
  void again() {
    link.drop();
    remake();
    game->start();
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    ticks(30);
  }
  void pay(bool answered = true) {
    for (View* open = top(); open && open->viewType() == ViewType::dialog; open = top())
      open->Close();
    GetParam().open();
    ticks(30);
    link.holdAnswers = !answered;
    tap(fmt::format(fmt::runtime(GetParam().button), ++purchases_));
    ticks(12);
  }
  auto asked() {
    return std::ranges::count_if(link.sent, [](const Json& one) {
      return engine::json::text(one, "act") == GetParam().act;
    });
  }
  int purchases_ = 0;
  void expectSameAsServer(const char* when) {
    SCOPED_TRACE(when);
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player().user));
    EXPECT_EQ(DataManager::getHeroBagNum(), static_cast<int>(player().heroes.size()));
    EXPECT_EQ(DataManager::getEquipBagNum(), static_cast<int>(player().equipment.size()));
    for (const ItemRef& tool : player().tools)
      EXPECT_EQ(tool.type == ItemType::fragment ? DataManager::getFragmentNum(tool.id)
                                                : DataManager::getToolNum(tool.id),
                tool.count)
          << tool.id;
  }
};

// Money leaves and goods arrive once, whatever comes between.
TEST_P(TillTest, PaysOnce) {
  const Json poorer = writeRecord(player());
  pay();
  EXPECT_NE(writeRecord(player()), poorer) << "something was bought";
  expectSameAsServer("as usual");

  server.mood.pushesFirst = true;
  pay();
  expectSameAsServer("after a push before the answer");
  server.mood = {.twice = true};
  pay();
  expectSameAsServer("after two answers to one question");

  server.mood = {.code = 2103, .codeOf = GetParam().act};
  const Json before = writeRecord(player());
  pay();
  EXPECT_EQ(writeRecord(player()), before);
  expectSameAsServer("after a refusal");
  server.mood = {};
  --purchases_;  // it is still there

  const auto times = asked();
  pay(false);
  EXPECT_EQ(asked(), times + 1);
  tapAt({400, 60});  // the overlay takes it
  EXPECT_EQ(asked(), times + 1);
  link.drop();
  link.holdAnswers = false;
  ASSERT_TRUE(waitFor([this] { return view("WarnView", ViewType::warn) != nullptr; }));
  tap("sure_btn");
  ticks(60);
  expectSameAsServer("after an answer that never came");

  pay(false);
  link.holdAnswers = false;
  again();
  expectSameAsServer("after a restart in between");
}

INSTANTIATE_TEST_SUITE_P(
    Shop, TillTest,
    testing::Values(
        Till{"Buying", [] { dispatchEvent(Events::Mall_Controller_MallPopupView_Show, 112); },
             "sure_btn", "Mall.buy"},
        Till{"Recruiting", [] { dispatchEvent(Events::Mall_Controller_MallRecuitView_Show); },
             "ten_2_btn", "Tavern.draw"},
        Till{"Mystery", [] { dispatchEvent(Events::Mall_Controller_SecretShowView_Enter); },
             "cell {}/exchange_btn", "MysteryMall.exchange"},
        Till{"Prestige", [] { dispatchEvent(Events::Pk_Controller_ExchangeView_Show); },
             "cell {}/exchange_btn", "MysteryMall.exchange"}),
    [](const auto& one) { return one.param.name; });

class MysteryShopTest : public ClientTest {
 protected:
  MysteryShopTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
};

// 3.2 ingots stand for a token, and the tokens stay.
TEST_F(MysteryShopTest, IngotsHelpOutWhereTokensAreTooFew) {
  server.mood.says["MysteryMall.refresh"] = {
      {"rct", clock.wallMs() + 9'000'000},
      {"mls", {{{"sid", 5}, {"tid", 100001}, {"tp", 1001}, {"tnm", 1}, {"nm", 51}}}}};
  dispatchEvent(Events::Mall_Controller_SecretShowView_Enter);
  ticks(30);
  const int tokens = DataManager::getToolNum(KnownItem::shopToken);
  tap("cell 1/exchange_btn");
  ASSERT_TRUE(view("ConsumeWarnView"));
  EXPECT_EQ(view("ConsumeWarnView")->panel().textOf("msg"),
            "亲爱的勇士，您的江山令不足，只要164元宝就可以继续兑换哦！");
  server.mood.says["MysteryMall.exchange"] = {{"dr", Json::object()}};
  tap("sure_btn");
  ticks(10);
  EXPECT_EQ(toast(), "兑换成功");
  EXPECT_EQ(engine::json::whole(link.sent.back()["dt"], "type"), ExchangeOffer::forIngots);
  EXPECT_EQ(DataManager::getToolNum(KnownItem::shopToken), tokens);
}

TEST_F(MysteryShopTest, AHeroWhoIsOfferedShowsWhatHeCanDo) {
  server.mood.says["MysteryMall.refresh"] = {{"rct", clock.wallMs() + 9'000'000},
                                             {"mls",
                                              {{{"sid", 5},
                                                {"tid", player().heroes.front().systemHeroId.value},
                                                {"tp", 3001},
                                                {"tnm", 1},
                                                {"nm", 80}}}}};
  dispatchEvent(Events::Mall_Controller_SecretShowView_Enter);
  ticks(30);
  tap("cell 1");
  ASSERT_TRUE(view("HeroInfoView"));
  EXPECT_TRUE(view("HeroInfoView")->panel().node("property_btn").visible());
  EXPECT_NE(view("HeroInfoView")->panel().textOf("attack_value"), "0");
}

}  // namespace
}  // namespace client
