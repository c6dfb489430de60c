#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/AchievementEvents.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/ArenaEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MailEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/RankListEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/events/UserEvents.h"
#include "client/events/VipEvents.h"
#include "client/layer/Controls.h"

namespace client {
namespace {

// A text that tells how things stand.
struct Shown {
  const char* screen;
  ViewType type;
  Notice opens;
  const char* text;
  std::vector<const char*> taps{};  // that use it up, or buy more of it for this day
};

// Something changes while the player looks at a screen that shows it: midnight passes, money comes
// or goes, the line is cut and there again.
class OpenScreenTest : public ClientTest {
 protected:
  OpenScreenTest() { enterTown(); }

  void sleep() {
    clock.advance(24 * 3'600'000);
    ticks(60);
  }
  std::string read(const Shown& one) {
    const auto label = controlOf(*view(one.screen, one.type), one.text);
    return label ? textOf(*label) : "";
  }
};

TEST_F(OpenScreenTest, WhatIsCountedByTheDayBeginsAnewAtMidnight) {
  for (const Shown& one : {Shown{"CornucopiaView",
                                 ViewType::panel,
                                 Events::Cornucopia_Controller_CornucopiaView_Show,
                                 "cell 2/times_txt",
                                 {"cell 2"}},
                           Shown{"PkView",
                                 ViewType::panel,
                                 Events::Pk_Controller_PkView_Show,
                                 "pk_num_txt",
                                 {"buychance_btn", "buy_btn"}},
                           Shown{"PKRankView",
                                 ViewType::panel,
                                 Events::PKRank_Controller_PKRankView_Show,
                                 "fights_txt",
                                 {"buy_btn", "buy_btn"}},
                           Shown{"ExchangeView",
                                 ViewType::dialog,
                                 Events::Pk_Controller_ExchangeView_Show,
                                 "refreshes_left",
                                 {"refresh_btn"}}}) {
    SCOPED_TRACE(one.screen);
    one.opens.send();
    ticks(30);
    const std::string before = read(one);
    for (const char* button : one.taps) {
      tap(button);
      ticks(20);
    }
    EXPECT_NE(read(one), before);
    sleep();
    EXPECT_EQ(read(one), before);
  }
}

TEST_F(OpenScreenTest, AStageThatWasUsedUpCanBeFoughtAgain) {
  server.player("@d1").user.power = 500;
  link.push("User.pushUser", {{"uinfo", server.userInfo(server.player("@d1"))}});
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = ChapterId(1), .stage = StageId(3)});
  ticks(20);
  tap("cell 5/sweep");
  ticks(15);
  tap("add_ten_btn");
  tap("sure_btn");
  ticks(40);
  tap("close_btn");
  tap("cell 5/fight");
  ticks(15);
  ASSERT_TRUE(view("ConsumeWarnView")) << "a new beginning costs ingots today";
  tap("cancel_btn");
  sleep();
  tap("cell 5/fight");
  ticks(15);
  EXPECT_FALSE(view("ConsumeWarnView"));
  EXPECT_TRUE(view("FightView"));
}

TEST_F(OpenScreenTest, TheNextGiftLiesWhereTheLastOneWasTaken) {
  dispatchEvent(Events::Vip_Controller_VipView_Show);
  ticks(20);
  tap("receive_btn");
  ticks(10);
  const auto offered = [this] { return view("VipView")->panel().node("receive_btn").visible(); };
  EXPECT_FALSE(offered());
  sleep();
  EXPECT_TRUE(offered());
}

TEST_F(OpenScreenTest, MoneyThatComesByItselfIsSeen) {
  for (const Shown& one :
       {Shown{"UserInfoView", ViewType::dialog, Events::User_Controller_UserInfoView_Show,
              "gold_txt"},
        Shown{"VipView", ViewType::dialog, Events::Vip_Controller_VipView_Show, "pro_text"},
        Shown{"CornucopiaView", ViewType::panel, Events::Cornucopia_Controller_CornucopiaView_Show,
              "gold_txt"},
        Shown{"RechargeView", ViewType::panel, Events::Recharge_Controller_RechargeView_Show,
              "vip_text"}}) {
    SCOPED_TRACE(one.screen);
    one.opens.send();
    ticks(30);
    const std::string before = read(one);
    testserver::Player& player = server.player("@d1");
    player.user.gold += 7;
    player.user.payAmount += 7;
    link.push("User.pushUser", {{"uinfo", server.userInfo(player)}});
    ticks(5);
    EXPECT_NE(read(one), before);
  }
}

TEST_F(OpenScreenTest, AnEventThatIsOverLeavesThePage) {
  std::vector<Json> on{{{"tp", 9}, {"tt", "充值送礼"}}, {{"tp", 46}, {"tt", "聚宝盆"}}};
  server.act("Activity.getDisplayAcitvity", [&](testserver::Player&) -> Json {
    return {{"acl", on}};
  });
  dispatchEvent(Events::Activities_Controller_ActivitiesView_Show);
  ticks(30);
  tap("tabs/choice 2");
  on.pop_back();
  sleep();
  EXPECT_FALSE(controlOf(*view("ActivitiesView", ViewType::panel), "tabs/choice 2"));
  on.clear();
  sleep();
  EXPECT_FALSE(controlOf(*view("ActivitiesView", ViewType::panel), "tabs"));
  EXPECT_TRUE(view("ActivitiesView", ViewType::panel)->panel().node("null").visible());
}

// Whatever it shows may have changed while the line was cut.
TEST_F(OpenScreenTest, AScreenAsksAnewHowThingsStandWhenTheLineIsThereAgain) {
  using namespace Events;
  const std::pair<Notice, const char*> screens[] = {
      {Activities_Controller_ActivitiesView_Show, "Activity.getDisplayAcitvity"},
      {Achievement_Controller_AchievementView_Show, "Task.loadTasks"},
      {Arena_Controller_ArenaView_Show, "Contest.enter"},
      {Arena_Controller_HistoryListView_Show, "Contest.getHistorys"},
      {Battle_Controller_SceneView_Show, "Scene.loadScenes"},
      {Cornucopia_Controller_CornucopiaView_Show, "Treasure.show"},
      {Everydaytask_Controller_EverydaytaskView_Show, "Task.loadDailyTasks"},
      {Expedition_Controller_ExpeditionView_Show, "Expedition.show"},
      {Friends_Controller_FriendsView_Show, "Friend.enter"},
      {Mall_Controller_MallView_Show, "Mall.getMallList"},
      {PKRank_Controller_PKRankView_Show, "Arena.enter"},
      {PKRank_Controller_PKRankHistoryView_Show, "Arena.pkRecord"},
      {PKRank_Controller_PKRankRankingView_Show, "Arena.scoreRank"},
      {Pk_Controller_PkView_Show, "Pk.enter"},
      {Pk_Controller_RankView_Show, "Pk.loadRank"},
      {RankList_Controller_RankListView_Show, "Rank.getRanks"},
      {Recharge_Controller_RechargeView_Show, "System.goldSetList"},
      {SevenDay_Controller_SevenDayView_Show, "Activity.getLoginRewardList"},
      {ThousandRank_Controller_ThousandRankView_Show, "OnlyOne.enter"},
      {ThousandRank_Controller_GetAwardView_Show, "OnlyOne.getRewardList"},
      {ThousandRank_Controller_ThousandTeamView_Show, "OnlyOne.showHero"},
      {Vip_Controller_VipView_Show, "Activity.getGiftBagStatus"}};
  for (const auto& [opens, act] : screens) {
    opens.send();
    ticks(30);
    cutDuring([this] { link.sent.clear(); });
    EXPECT_TRUE(std::ranges::count(link.sent, act, [](const Json& one) { return one["act"]; }))
        << act;
  }
}

// The line is cut before the first answer: the screen stands there empty, and fills afterwards.
TEST_F(OpenScreenTest, AScreenThatLostItsFirstAnswerFillsLater) {
  cutDuring([] { dispatchEvent(Events::Friends_Controller_FriendsView_Show); });
  tap("togglebar2");
  ticks(5);
  EXPECT_TRUE(controlOf(*view("FriendsView", ViewType::panel), "FriendApplyView/cell 1/agree_btn"));

  const WireId hero = DataManager::getHeroList().front().userHeroId;
  cutDuring([&] { dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, hero); });
  ASSERT_TRUE(view("HeroUpdataView"));
  EXPECT_TRUE(controlOf(*view("HeroUpdataView"), "card"));
}

// The answer to a purchase is lost, so the dialog stays open; the next one costs more.
TEST_F(OpenScreenTest, ADialogAsksForWhatIsTaken) {
  for (const auto& [opens, button] :
       {std::pair(Notice(Events::Pk_Controller_PkView_Show), "buychance_btn"),
        std::pair(Notice(Events::PKRank_Controller_PKRankView_Show), "buy_btn")}) {
    opens.send();
    ticks(30);
    tap(button);
    ticks(20);
    cutDuring([this] { tap("buy_btn"); });
    const auto before = DataManager::getUserInfoGold();
    const std::string price = top()->panel().textOf("number_txt");
    tap("buy_btn");
    ticks(20);
    EXPECT_EQ(price, std::to_string(before - DataManager::getUserInfoGold()) + "元宝");
  }
}

TEST_F(OpenScreenTest, StaminaIsAsCheapAsEveryMorning) {
  const int price = DataManager::getNextBuyPowerCostMoney();
  dispatchEvent(Events::User_Controller_UserProxy_resumePower);
  ticks(10);
  EXPECT_GT(DataManager::getNextBuyPowerCostMoney(), price);
  sleep();
  EXPECT_EQ(DataManager::getNextBuyPowerCostMoney(), price);
}

TEST_F(OpenScreenTest, AMailThatWasEmptiedUnseenOffersNothingMore) {
  dispatchEvent(Events::Mail_Controller_MailView_Show);
  ticks(20);
  tap("cell 1");
  ticks(20);
  cutDuring([this] { tap("receive_btn"); });
  ASSERT_TRUE(view("SystemMailView"));
  EXPECT_FALSE(view("SystemMailView")->panel().node("receive_btn").visible());
}

}  // namespace
}  // namespace client
