#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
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

}  // namespace
}  // namespace client
