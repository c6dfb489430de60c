#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class TasksTest : public StoreTest {
 protected:
  TasksTest() {
    saveTaskList(json(R"([{"tid":1,"tt":1,"st":0,"sort":1,"ct":3,"nct":10},
        {"tid":2,"tt":1,"st":1,"sort":5},{"tid":3,"tt":1,"st":2},{"tid":4,"tt":2,"st":1}])"));
  }
};

TEST_F(TasksTest, WhatCanBeClaimedComesFirst) {
  const auto list = getTaskListByType(1);
  ASSERT_EQ(list.size(), 2u);
  EXPECT_EQ(list[0]->taskId, 2);
  EXPECT_EQ(list[1]->progressText(), "3/10");
  EXPECT_EQ(list[1]->icon(), "common/head_img_normal.png");
  updateTaskData(2);
  EXPECT_EQ(getTaskListByType(1).size(), 1u);
  EXPECT_EQ(getClaimedTasks().size(), 2u);
  EXPECT_EQ(getTaskList().size(), 4u);
}

TEST_F(TasksTest, PushesAddChangeAndRemove) {
  addTaskList(json(R"({"tid":5,"tt":1})"));
  addTaskList(json(R"({"tid":5,"tt":1,"st":1})"));
  EXPECT_EQ(getTaskList().size(), 5u) << "a task that is held is replaced";
  EXPECT_EQ(getTaskInfoById(5)->status, TaskState::done);
  updateTaskList(json(R"({"tid":6})"));
  EXPECT_FALSE(getTaskInfoById(6)) << "an unknown task does not appear by a change";
  deleteTask(json(R"({"tid":5})"));
  EXPECT_EQ(getTaskList().size(), 4u);
}

TEST_F(TasksTest, TipsAndNoticesWait) {
  addAchieveTips(getTaskList()[0]);
  addAchieveTips(getTaskList()[1]);
  removeAchieveTips(1);
  ASSERT_EQ(getAchieveTipsList().size(), 1u);
  EXPECT_EQ(getAchieveTipsList()[0].taskId, 2);
  saveNoticeTaskId(7), saveNoticeTaskId(8), saveNoticeTaskId(7);
  removeNoticeTaskId(7);
  EXPECT_EQ(getNoticeTaskId(), std::vector{8});
}

TEST_F(TasksTest, OneDailyTaskIsClaimedAtATime) {
  saveEverydayTaskList(json(R"([{"tid":1,"tt":3,"st":1},{"tid":2,"tt":3,"st":1}])"));
  setEverydayTaskStatus(3);
  EXPECT_TRUE(getIsGetAward());
  setEverydayTaskStatus(3);
  EXPECT_FALSE(getIsGetAward());
}

}  // namespace
}  // namespace client
