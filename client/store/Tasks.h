#pragma once

#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"

// Achievements and the tasks of the day.
namespace client {

enum class TaskState { open = 0, done = 1, claimed = 2 };

struct TaskRecord {
  int taskId = 0;
  std::string taskName;
  std::string taskDesc;
  int needFinishTimes = 0;
  int finishTimes = 0;
  int imgId = 0;
  int sort = 0;
  TaskState status = TaskState::open;
  int taskType = 0;
  std::vector<ItemRef> dropTool;

  std::string progressText() const {
    return std::to_string(finishTimes) + "/" + std::to_string(needFinishTimes);
  }
  std::string icon() const;
};
void fields(Fields& field, TaskRecord& task);

struct DailyTaskRecord {
  int taskId = 0;
  int taskType = 0;
  TaskState taskStatus = TaskState::open;
  int taskCount = 0;
  int taskNeedCount = 0;
  std::string taskName;
  std::string taskDesc;
  int taskImg = 0;
  std::vector<ItemRef> awards;
};
void fields(Fields& field, DailyTaskRecord& task);

// How often something was done that counts as lively.
struct ActivityTaskRecord {
  int activityTaskId = 0;
  int finishTime = 0;
};
void fields(Fields& field, ActivityTaskRecord& task);

struct TaskBook {
  std::vector<TaskRecord> tasks;
  bool loaded = false;           // all of them; else some pushes have been missed
  std::vector<TaskRecord> tips;  // to be shown when the fight is over
  std::vector<int> notices;      // tasks to be announced
  std::vector<DailyTaskRecord> daily;
};

namespace DataTranslator {
TaskRecord tranTask(const Json& sent);
std::vector<TaskRecord> getTaskDic(const Json& sent);
std::vector<DailyTaskRecord> tranEverydaytaskInfo(const Json& sent);
ActivityTaskRecord tranActivityTask(const Json& sent);
std::vector<ActivityTaskRecord> tranTaskList(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

using TaskList = std::vector<const TaskRecord*>;

namespace sections {
TaskBook& tasks();
}

void saveTaskList(const Json& sent);
void addTaskList(const Json& tk);  // one that is held is replaced
void updateTaskList(const Json& tk);
bool isTaskListLoaded();
void deleteTask(const Json& tk);
void updateTaskData(int taskId);  // claimed
const std::vector<TaskRecord>& getTaskList();
// What has not been claimed, in its order.
TaskList getTaskListByType(int type);
void sortTask(TaskList& tasks);  // what can be claimed comes first
const TaskRecord* getTaskInfoById(int taskId);
TaskList getClaimedTasks();
TaskList getUnclaimedTasks();

void addAchieveTips(TaskRecord task);
void removeAchieveTips(int taskId);
const std::vector<TaskRecord>& getAchieveTipsList();
void saveNoticeTaskId(int taskId);
void removeNoticeTaskId(int taskId);
const std::vector<int>& getNoticeTaskId();

void saveEverydayTaskList(const Json& sent);
const std::vector<DailyTaskRecord>& getEverydayTaskList();
void setEverydayTaskStatus(int taskType);  // the first of that kind that was done is claimed
bool getIsGetAward();

}  // namespace DataManager
}  // namespace client
