// The resource dungeons, by their real buttons.
#include <fmt/format.h>

#include "ClientTest.h"
#include "client/events/BattleEvents.h"
#include "client/events/Controller.h"
#include "client/events/FightRequests.h"
#include "client/events/ResourcePassRequests.h"
#include "client/fight/FightView.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class DungeonTest : public ClientTest {
 protected:
  static constexpr std::int64_t oneDay = 24LL * 3600 * 1000;

  DungeonTest() { game->engine.worker.workAtOnce(); }

  testserver::Player& me() { return server.player("@d1"); }
  void sleepUntil(int weekday) {
    do {
      clock.advance(oneDay);
      ticks(40);  // a new day is told
    } while (DataManager::getCurrentWeek() != weekday);
  }
  void openMap() {
    game->views.closeAll(ViewType::dialog);
    dispatchEvent(Events::ResourcePass_Controller_ResourcePassView_Show);
    ticks(5);
  }
  void enter(int dungeon, int difficulty) {
    openMap();
    tap(fmt::format("click_{}", dungeon));
    ticks(10);
    tap(fmt::format("cell {}/enter_btn", difficulty));
    ticks(10);
  }
  // The stage that is open, as it stands.
  bool fight(int stage, const char* answer) {
    tap(fmt::format("stage {}", stage));
    ticks(10);
    tap("challenge_btn");
    if (*answer) tap(answer);
    const auto over = [this] {
      return view("BattleResultWinView") || view("BattleResultFailedView");
    };
    for (int i = 0; i < 600 && !over(); ++i) {
      ticks(10);
      auto* fight = dynamic_cast<FightView*>(view("FightView"));
      if (fight && fight->logic() && fight->logic()->state().node("jump_btn").visible())
        fight->logic()->jumpFight();
    }
    const bool won = view("BattleResultWinView");
    for (int i = 0; i < 20 && over(); ++i) {
      ticks(15);
      tapAt({60, 240});
    }
    ticks(10);
    return won;
  }
  // The same when nobody cares to watch.
  void fightUnseen(const DungeonStage& at, bool withAllStars) {
    sendReq(Requests::ResourcePassProxy_enterFreshStar, at);
    sendReq(Requests::FightProxy_fight,
            {.targetType = FightKind::resourceFight,
             .dungeon = at.dungeon,
             .difficulty = at.difficulty,
             .stage = at.stage,
             .fastFive = withAllStars ? std::optional(1) : std::nullopt});
    ticks(5);
    dispatchEvent(Events::ResourcePass_Controller_PassMapView_Show, {at.dungeon, at.difficulty});
    ticks(10);
  }
  std::string attempts() { return view("ChoseDifficultyView")->panel().textOf("time"); }
};

TEST_F(DungeonTest, EachDungeonHasItsDays) {
  enterTown();
  sleepUntil(1);
  for (int day = 1; day <= 7; ++day) {
    SCOPED_TRACE(day);
    for (const int dungeon : {1, 2, 3}) {
      openMap();
      tap(fmt::format("click_{}", dungeon));
      ticks(10);
      const bool open = day == 7 || (dungeon == 2) == (day == 2 || day == 4 || day == 6);
      EXPECT_EQ(view("ChoseDifficultyView") != nullptr, open) << dungeon;
      if (!open) EXPECT_TRUE(toast().ends_with("开放")) << toast();
    }
    sleepUntil(day % 7 + 1);
  }
  me().user.level = DataManager::sections::user().level = 30;
  openMap();
  tap("click_3");
  EXPECT_EQ(toast(), "当前副本需40级开放");
  tap("click_6");
  EXPECT_EQ(toast(), "敬请期待");
}

TEST_F(DungeonTest, AWholeRunIsWonOverTwoDays) {
  enterTown();
  sleepUntil(1);
  dispatchEvent(Events::Battle_Controller_BattleView_Show);
  ticks(20);
  tap("cell 3");
  ticks(10);
  ASSERT_TRUE(view("ResourcePassView")) << "it opens from the picker of the campaign";
  enter(1, 1);
  ASSERT_TRUE(view("PassMapView"));
  EXPECT_THROW(tap("stage 2"), std::runtime_error) << "one opens the next";

  tap("stage 1");
  ticks(10);
  const auto ingots = [] { return DataManager::getUserInfoGold(); };
  const auto before = ingots();
  tap("getstar_btn");
  ticks(5);
  EXPECT_TRUE(toast() == "星数不变" || toast() == "恭喜获得更高星数") << toast();
  EXPECT_EQ(ingots(), before - 1);
  tap("fivestar_btn");
  ticks(5);
  tap("getstar_btn");
  EXPECT_EQ(toast(), "已达到最高品质");
  tap("close_btn");

  const auto copper = DataManager::getUserInfo().copper;
  ASSERT_TRUE(fight(1, ""));
  EXPECT_EQ(DataManager::getUserInfo().copper - copper,
            DataManager::getResourceDifPassStarInfo(1, 1, 1, 5)->toolInfo.count);
  tap("stage 1");
  EXPECT_EQ(toast(), "该关卡已通过");
  ASSERT_TRUE(fight(2, "sure_btn")) << "with five stars at once";
  save("dungeon_two_won");

  // The next open day goes on without an attempt.
  sleepUntil(3);
  openMap();
  tap("click_1");
  ticks(10);
  EXPECT_EQ(attempts(), "1");
  tap("cell 1/continue_btn");
  ticks(10);
  const auto rich = ingots();
  for (const int stage : {3, 4}) fightUnseen({1, 1, stage}, true);
  ASSERT_TRUE(fight(5, "sure_btn"));
  EXPECT_TRUE(view("AwardBoxView")) << "all stars: the box opens";
  EXPECT_EQ(ingots(), rich - 30 - 40 - 50 + 10) << "it holds ten ingots";
  openMap();
  tap("click_1");
  ticks(10);
  EXPECT_EQ(attempts(), "1");
  tap("cell 1/enter_btn");
  ticks(10);
  EXPECT_THROW(tap("stage 2"), std::runtime_error) << "a new run";
}

TEST_F(DungeonTest, OneMoreAttemptIsForSale) {
  enterTown();
  sleepUntil(7);
  enter(2, 1);
  ASSERT_TRUE(fight(1, "cancel_btn")) << "with the stars that are there";
  openMap();
  tap("click_2");
  ticks(10);
  EXPECT_EQ(attempts(), "0");
  const auto ingots = DataManager::getUserInfoGold();
  tap("cell 2/enter_btn");
  tap("sure_btn");
  ticks(10);
  EXPECT_EQ(attempts(), "1");
  EXPECT_EQ(DataManager::getUserInfoGold(), ingots - 50);
  for (const char* offer : {"add_btn", "time_bg"}) {
    tap(offer);
    tap("sure_btn");
    EXPECT_EQ(toast(), "今天购买次数已达到上限");
  }
  tap("cell 2/enter_btn");
  ticks(10);
  fightUnseen({2, 2, 1}, false);
  openMap();
  tap("click_2");
  ticks(10);
  tap("cell 3/enter_btn");
  tap("sure_btn");
  ticks(10);
  EXPECT_EQ(toast(), "今日次数已用完");
}

TEST_F(DungeonTest, MidnightLeadsBackToTheMapOfAllDungeons) {
  enterTown();
  const auto expectOut = [this] {
    ticks(10);
    EXPECT_EQ(toast(), "活动时间已过期");
    for (const char* gone : {"ChoseDifficultyView", "PassMapView", "PassStarView", "FightView"})
      EXPECT_FALSE(view(gone)) << gone;
    EXPECT_TRUE(view("ResourcePassView"));
  };
  for (const char* last : {"cell 1/enter_btn", "stage 1", "getstar_btn", "challenge_btn"}) {
    SCOPED_TRACE(last);
    sleepUntil(1);
    openMap();
    tap("click_1");
    ticks(10);
    for (const char* step : {"cell 1/enter_btn", "stage 1", last}) {
      if (step == std::string_view(last)) break;
      tap(step);
      ticks(10);
    }
    clock.advance(oneDay);
    // The attempts are looked at anew without a tap.
    if (last == std::string_view("cell 1/enter_btn")) {
      waitFor([&] { return !toast().empty(); });
      expectOut();
      continue;
    }
    tap(last);
    if (last == std::string_view("challenge_btn")) tap("cancel_btn");
    expectOut();
  }
}

TEST_F(DungeonTest, ANewDayBringsAnAttemptToWhoeverIsStillChoosing) {
  enterTown();
  sleepUntil(6);
  fightUnseen({2, 1, 1}, false);
  openMap();
  tap("click_2");
  ticks(10);
  EXPECT_EQ(attempts(), "0");
  clock.advance(oneDay);  // on Sunday it is open too
  ticks(40);
  EXPECT_EQ(attempts(), "1");
}

TEST_F(DungeonTest, ARefusedPurchaseSaysWhy) {
  enterTown();
  sleepUntil(1);
  me().user.gold = 0;
  enter(1, 1);
  tap("stage 1");
  ticks(10);
  for (const char* button : {"getstar_btn", "fivestar_btn"}) {
    tap(button);
    ticks(5);
    EXPECT_EQ(toast(), "元宝不足");
  }
}

}  // namespace
}  // namespace client
