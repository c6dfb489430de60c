#include <map>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/AchievementEvents.h"
#include "client/events/CarnivalRequests.h"
#include "client/events/CommonEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/store/PlayerState.h"
#include "testserver/Deeds.h"

namespace client {
namespace {

using Status = SevenDayRewardRecord::Status;

class RewardTest : public ClientTest {
 protected:
  RewardTest() { enterTown(); }

  void openWeek() {
    dispatchEvent(Events::SevenDay_Controller_SevenDayView_Show);
    ticks(25);
  }
  bool canClaim(int day) {
    auto& cards = view("SevenDayView")->panel().list().getItemList();
    return cards.at(static_cast<std::size_t>(day) - 1)->button("receive_btn").enabled();
  }
  static constexpr std::int64_t oneDay = 24 * 60 * 60 * 1000;
};

TEST_F(RewardTest, EachDayOfTheWeekBringsItsGiftOnce) {
  EXPECT_TRUE(DataManager::hasNotification("402"));
  const auto copper = DataManager::getUserInfo().copper;
  openWeek();
  EXPECT_FALSE(DataManager::hasNotification("402"));
  ASSERT_EQ(DataManager::getSevenDayLoadData().size(), 7U);
  EXPECT_FALSE(canClaim(2));

  tap("cell 1/receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 3000);
  EXPECT_EQ(DataManager::getSevenDayLoadData()[0].rewardStatus, Status::claimed);

  // Asked again, or too early, nothing comes.
  for (const int day : {1, 2, 0, 8}) {
    dispatchEvent(Events::SevenDay_Controller_SevenDayProxy_Recieve, {day});
    ticks(5);
  }
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 3000);

  clock.advance(oneDay);  // the next gift shows without a request
  ticks(3);
  EXPECT_TRUE(DataManager::hasNotification("402"));
}

TEST_F(RewardTest, AMissedDayIsGone) {
  server.act("Activity.getLoginRewardList", [](testserver::Player&) -> Json {
    Json things = Json::array();
    for (int i = 0; i < 20; ++i) things.push_back({{"tt", 1001}, {"tid", 100006}, {"cnt", i}});
    things[4] = {{"tt", 1001}, {"tid", 999999}, {"cnt", 1}};  // nobody knows it
    return {{"tls", things}, {"sts", {1, 2, 0, 0, 0, 0}}, {"day", 3}};
  });
  openWeek();
  EXPECT_EQ(view("SevenDayView")->panel().list().getItemList().size(), 6U);
  EXPECT_THROW(tap("cell 2/receive_btn"), std::runtime_error);
  EXPECT_TRUE(canClaim(3));
  EXPECT_FALSE(canClaim(4));
  save("seven_days_missed");
}

TEST_F(RewardTest, AnOpenWeekGoesOnAtMidnightUntilTheSeventhDayBringsAHero) {
  openWeek();
  for (int day = 2; day <= 9; ++day) {
    server.moveClock(oneDay);
    ticks(10);
    EXPECT_EQ(DataManager::getSevenDayHowMuchDay(), day);
    EXPECT_TRUE(canClaim(std::min(day, 7)));
  }
  const auto heroes = DataManager::getHeroList().size();
  tap("cell 7/receive_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getHeroList().size(), heroes + 1);
  EXPECT_EQ(DataManager::getSevenDayLoadData()[6].rewardStatus, Status::claimed);
}

class DailyTaskTest : public RewardTest {
 protected:
  void openTasks() {
    dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_Show);
    ticks(25);
  }
  static TaskState stateOf(int id) {
    for (const DailyTaskRecord& task : DataManager::getEverydayTaskList())
      if (task.taskId == id) return task.taskStatus;
    throw std::out_of_range("no such task today");
  }
  void waitUntil(int hour) {  // of this day or the next
    const engine::LocalTime time = server.clock().local(server.now());
    const int second = (time.hour * 60 + time.minute) * 60 + time.second;
    const int way = hour * 3600 - second;
    server.moveClock((way < 0 ? way + 24 * 3600 : way) * std::int64_t{1000});
    ticks(80);
  }
};

TEST_F(DailyTaskTest, WhatWasDoneIsRewardedOnceAndAskedForAgainTheNextDay) {
  constexpr int heroLevels = 7;
  openTasks();
  EXPECT_EQ(stateOf(heroLevels), TaskState::open);
  testserver::did(server.player("@d1"), testserver::Deed::heroLevel, 3);
  openTasks();
  EXPECT_EQ(stateOf(heroLevels), TaskState::done);
  save("daily_task_done");
  tap("cell 1/get_btn");
  ticks(5);
  EXPECT_EQ(stateOf(heroLevels), TaskState::claimed);

  server.moveClock(oneDay);
  ticks(10);
  EXPECT_EQ(stateOf(heroLevels), TaskState::open);
}

TEST_F(DailyTaskTest, MealsAreServedWhileTheirTimeLasts) {
  constexpr int lunch = 24, dinner = 25;
  waitUntil(11);
  openTasks();
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getPower, Meal::noon);
  ticks(5);
  EXPECT_EQ(stateOf(lunch), TaskState::open);
  waitUntil(13);
  const auto power = DataManager::getUserInfo().power;
  for (int i = 0; i < 2; ++i) {
    dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getPower, Meal::noon);
    ticks(5);
  }
  EXPECT_EQ(DataManager::getUserInfo().power, power + 60);
  EXPECT_EQ(stateOf(lunch), TaskState::claimed);
  EXPECT_EQ(stateOf(dinner), TaskState::open);
}

// Between a claim and its answer a window may close, and midnight may pass.
TEST_F(DailyTaskTest, AnAnswerThatComesLateMarksWhatWasAskedFor) {
  constexpr int lunch = 24;
  waitUntil(14);
  server.moveClock(-4000);
  openTasks();
  const auto power = DataManager::getUserInfo().power;
  link.holdAnswers = true;
  tap("cell 1/get_btn");
  server.moveClock(2000);
  link.release();
  ticks(5);
  EXPECT_EQ(toast(), "体力领取成功");
  EXPECT_EQ(DataManager::getUserInfo().power, power + 60);
  EXPECT_EQ(stateOf(lunch), TaskState::claimed);
}

TEST_F(DailyTaskTest, AnOpenPageServesMealsInTheirTimeOnly) {
  const auto canEat = [this] {
    for (const auto& row : view("EverydaytaskView", ViewType::panel)->panel().list().getItemList())
      if (row->node("get_btn").visible() && row->button("get_btn").enabled()) return true;
    return false;
  };
  waitUntil(11);
  openTasks();
  drag({500, 100}, {0, 300});
  EXPECT_FALSE(canEat());
  waitUntil(12);
  EXPECT_TRUE(canEat());
  save("daily_task_meals");
  waitUntil(15);
  EXPECT_FALSE(canEat());
}

// What was claimed on one day and answered on the next comes once, and the new day begins.
TEST_F(DailyTaskTest, ClaimsAroundMidnightArePaidOnce) {
  constexpr int heroLevels = 7;
  testserver::did(server.player("@d1"), testserver::Deed::heroLevel, 3);
  openTasks();
  const auto experience = DataManager::getUserInfo().exp;
  link.holdAnswers = true;
  tap("cell 1/get_btn");
  server.moveClock(oneDay);
  link.release();
  ticks(20);
  EXPECT_EQ(DataManager::getUserInfo().exp, experience + 150);
  EXPECT_EQ(stateOf(heroLevels), TaskState::open);

  openWeek();
  const auto copper = DataManager::getUserInfo().copper;
  clock.advance(oneDay);  // the claim itself meets the new day
  tap("cell 1/receive_btn");
  ticks(20);
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 3000);
  EXPECT_EQ(DataManager::getSevenDayLoadData()[0].rewardStatus, Status::claimed);
  EXPECT_EQ(DataManager::getSevenDayHowMuchDay(), 3);
  EXPECT_TRUE(canClaim(3));
}

// Two tasks may be of one kind.
TEST_F(DailyTaskTest, OnlyTheClaimedTaskLeavesTheList) {
  server.act("Task.loadDailyTasks", [](testserver::Player&) -> Json {
    return {{"tl", {{{"tid", 1}, {"tt", 3}, {"st", 1}}, {{"tid", 2}, {"tt", 3}, {"st", 1}}}}};
  });
  server.act("Task.dailyReward", [](testserver::Player&) -> Json { return {{"tt", 3}}; });
  openTasks();
  tap("cell 2/get_btn");
  ticks(5);
  EXPECT_EQ(stateOf(1), TaskState::done);
  EXPECT_EQ(stateOf(2), TaskState::claimed);
}

TEST_F(DailyTaskTest, EachLeadsToWhereItIsDone) {
  int type = 0;
  server.act("Task.loadDailyTasks", [&](testserver::Player&) -> Json {
    return {{"tl", {{{"tid", 1}, {"tt", type}, {"st", 0}}}}};
  });
  const std::map<int, std::string> places{
      {1, "BattleView"},      {2, "BattleView"},      {3, "PkView"},
      {7, "HeroUpdataView"},  {8, "EquipUpdateView"}, {10, "HeroUpgradeView"},
      {14, "ExpeditionView"}, {15, "RechargeView"},   {20, "CornucopiaView"},
      {21, "StoneShopView"},  {22, "PKRankView"},     {23, "BattleView"}};
  for (const auto& [kind, place] : places) {
    type = kind;
    openTasks();
    tap("cell 1/go_btn");
    ticks(60);
    EXPECT_EQ(top()->name(), place) << kind;
    if (!view("EverydaytaskView", ViewType::panel)) continue;
    tap("back_btn");
    ticks(20);
    if (view("EquipInfoView")) tap("close_btn");  // a piece is shown once more
    ticks(20);
    EXPECT_EQ(top()->name(), "EverydaytaskView") << kind;
  }
}

TEST_F(DailyTaskTest, AllMayBeDone) {
  server.act("Task.loadDailyTasks", [](testserver::Player&) -> Json {
    return {{"tl", {{{"tid", 1}, {"tt", 3}, {"st", 2}}}}};
  });
  openTasks();
  EXPECT_TRUE(view("EverydaytaskView", ViewType::panel)->panel().node("null").visible());
  save("daily_task_none");
}

class AchievementTest : public RewardTest {
 protected:
  void open() {
    dispatchEvent(Events::Achievement_Controller_AchievementView_Show);
    ticks(40);
  }
  std::size_t asked(const std::string& act) const {
    return static_cast<std::size_t>(
        std::ranges::count_if(link.sent, [&](const Json& sent) { return sent["act"] == act; }));
  }
  testserver::Player& me() { return server.player("@d1"); }
};

TEST_F(AchievementTest, EachStepIsRewardedAndShowsTheNext) {
  // What a push has brought before is not all there is.
  link.push("Task.pushTask", {{"tp", 1}, {"tk", {{"tid", 999}, {"tt", 2}}}});
  ticks(2);
  const auto ingots = DataManager::getUserInfo().gold;
  open();
  const auto count = DataManager::getTaskListByType(1).size();
  EXPECT_GT(count, 4U);
  const std::string first = DataManager::getTaskListByType(1)[0]->taskName;
  tap("cell 1/get_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots + 20);
  EXPECT_EQ(DataManager::getTaskListByType(1).size(), count);
  EXPECT_NE(DataManager::getTaskListByType(1)[0]->taskName, first);

  open();
  EXPECT_EQ(asked("Task.loadTasks"), 1U);
  link.push("Task.pushTask", {{"tp", 3}, {"tk", {{"tid", 4711}, {"tt", 1}}}});
  ticks(2);
  open();
  EXPECT_EQ(asked("Task.loadTasks"), 2U) << "pushes have been missed";
}

// The server has paid, the line is cut before it says so: the open page knows it all the same.
TEST_F(AchievementTest, AClaimThatACutHasHiddenIsShownAsClaimed) {
  const auto cutAt = [this](const std::string& button) { cutDuring([&] { tap(button); }); };
  open();
  const int claimed = DataManager::getTaskListByType(1)[0]->taskId;
  cutAt("cell 1/get_btn");
  for (const TaskRecord* task : DataManager::getTaskListByType(1)) EXPECT_NE(task->taskId, claimed);

  openWeek();
  cutAt("cell 1/receive_btn");
  ASSERT_FALSE(DataManager::getSevenDayLoadData().empty());
  EXPECT_EQ(DataManager::getSevenDayLoadData()[0].rewardStatus, Status::claimed);

  did(me(), testserver::Deed::stage, 5);
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_Show);
  ticks(30);
  cutAt("cell 1/get_btn");
  const auto& tasks = DataManager::getEverydayTaskList();
  const auto walk = std::ranges::find(tasks, 1, &DailyTaskRecord::taskId);
  ASSERT_NE(walk, tasks.end());
  EXPECT_EQ(walk->taskStatus, TaskState::claimed);
}

TEST_F(AchievementTest, ABannerTellsOfWhatHasBeenDoneAndGoesByItselfOrAtATouch) {
  did(me(), testserver::Deed::ladderFight, 5);
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getTaskList);  // the next act
  ticks(80);
  const auto banner = [this] { return view("FinishAchieveView", ViewType::warn); };
  ASSERT_TRUE(banner());
  EXPECT_EQ(banner()->panel().textOf("task"), "论剑五场");
  EXPECT_TRUE(DataManager::hasNotification("404"));
  tapAt({20, 20});
  EXPECT_FALSE(banner());
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getTaskList);
  ticks(10);
  EXPECT_FALSE(banner());

  dispatchEvent(Events::Achievement_Controller_FinishAchieve_Show, {.taskName = "论剑五场"});
  ticks(80);
  ASSERT_TRUE(banner());
  ticks(120);
  EXPECT_FALSE(banner());
}

class LevelGiftTest : public AchievementTest {
 protected:
  void open() {
    dispatchEvent(Events::Carnival_Controller_CarnivalView_Show);
    ticks(25);
  }
};

TEST_F(LevelGiftTest, TheFormComesBeforeTheFirstGiftAndBringsItOnceItIsTaken) {
  open();
  tap("cell 1/receive_btn");
  ticks(25);
  EXPECT_EQ(asked("Activity.reciveLevelReward"), 0U);
  View* form = view("FormView");
  ASSERT_TRUE(form);
  tap("binding_btn");
  EXPECT_EQ(toast(), "请输入你的QQ号");
  form->panel().editBox("qq").setText("10001");
  tap("binding_btn");
  EXPECT_EQ(toast(), "请输入你的手机号");
  form->panel().editBox("mobile").setText("123");
  tap("binding_btn");
  ticks(5);
  EXPECT_EQ(toast(), "请填写正确的QQ号与手机号");
  ASSERT_TRUE(form->isShow());
  form->panel().editBox("mobile").setText("13800138000");
  const auto copper = DataManager::getUserInfo().copper;
  tap("binding_btn");
  ticks(20);
  EXPECT_FALSE(form->isShow());
  EXPECT_EQ(DataManager::getUserInfo().copper, copper + 5000);
  EXPECT_EQ(DataManager::getCarnivalGiftList()[0].status, ClaimState::claimed);
  EXPECT_TRUE(view("BoxView"));
}

TEST_F(LevelGiftTest, AGiftMayHoldHeroesAndGemsToo) {
  me().user.qq = me().user.mobile = "13800138000";
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  server.act("Activity.reciveLevelReward", [](testserver::Player& player) -> LevelGiftTaken {
    return {player.give({{ItemType::hero, 1014, 1}, {ItemType::gem, 11003, 2}})};
  });
  std::size_t shown = 0;
  listen(Events::Common_Controller_BoxView_Show,
         [&](const std::vector<ItemView>& things) { shown = things.size(); });
  const auto heroes = DataManager::getHeroList().size();
  open();
  tap("cell 1/receive_btn");
  ticks(10);
  EXPECT_EQ(DataManager::getHeroList().size(), heroes + 1);
  EXPECT_EQ(shown, 2U);
}

// The town's badge follows, and so does an open list.
TEST_F(LevelGiftTest, ANewLevelBringsItsGift) {
  me().user.level = 9;
  me().user.exp = StaticDataManager::getExpByUserLevel(9);
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getTaskList);
  ticks(5);
  EXPECT_EQ(DataManager::getCarnivalGiftList()[1].status, ClaimState::notYet);
  open();
  me().give({{ItemType::experience, 0, 100'000}});
  dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_getTaskList);
  ticks(5);
  EXPECT_EQ(DataManager::getCarnivalGiftList()[1].status, ClaimState::claimable);
}

}  // namespace
}  // namespace client
