#pragma once

#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Sections.h"

// Achievements and the tasks of the day.
namespace client {

enum class TaskState { open = 0, done = 1, claimed = 2 };

struct TaskRecord {
  int taskid = 0;
  std::string taskName;
  std::string taskDesc;
  int needFinishTimes = 0;
  int finishTimes = 0;
  int imgId = 0;
  int sort = 0;
  TaskState status = TaskState::open;
  int taskType = 0;
  std::vector<ItemRef> dropTool;

  std::string task_value() const {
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
  std::vector<ItemRef> taskgetAward;
};
void fields(Fields& field, DailyTaskRecord& task);

// How often something was done that counts as lively.
struct ActivityTaskRecord {
  int activityTaskId = 0;
  int finishTIme = 0;
};
void fields(Fields& field, ActivityTaskRecord& task);

struct TaskBook {
  std::vector<TaskRecord> tasks;
  std::vector<TaskRecord> tips;  // to be shown when the fight is over
  std::vector<int> notices;      // tasks to be announced
  std::vector<DailyTaskRecord> daily;
};

namespace DataTranslater {
inline constexpr auto& tranTask = readRecord<TaskRecord>;
inline constexpr auto& getTaskDic = readList<TaskRecord>;
inline constexpr auto& tranEverydaytaskInfo = readList<DailyTaskRecord>;
inline constexpr auto& tranActivityTask = readRecord<ActivityTaskRecord>;
inline constexpr auto& tranTaskList = readList<ActivityTaskRecord>;
}  // namespace DataTranslater

namespace DataManager {

using TaskList = std::vector<const TaskRecord*>;

namespace sections {
TaskBook& tasks();
}

inline constexpr auto& saveTaskList = saveSent<sections::tasks, &TaskBook::tasks>;
void addTaskList(const Json& tk);  // one that is held is replaced
void updateTaskList(const Json& tk);
void deleteTask(const Json& tk);
void updateTaskData(int taskId);  // claimed
inline constexpr auto& getTaskList = getValue<sections::tasks, &TaskBook::tasks>;
// What has not been claimed, in its order.
TaskList getTaskListByType(int type);
void sortTask(TaskList& tasks);  // what can be claimed comes first
const TaskRecord* getTaskInfoById(int taskId);
TaskList getRecievedTaskData();  // claimed
TaskList getNoRecieveTaskData();

void addAchieveTips(TaskRecord task);
void removeAchiveTips(int taskId);
inline constexpr auto& getAchieveTipsList = getValue<sections::tasks, &TaskBook::tips>;
void saveNoticeTaskId(int taskId);
void removeNoticeTaskId(int taskId);
inline constexpr auto& getNoticeTaskId = getValue<sections::tasks, &TaskBook::notices>;

inline constexpr auto& saveEverydayTaskList = saveSent<sections::tasks, &TaskBook::daily>;
inline constexpr auto& getEverydayTaskList = getValue<sections::tasks, &TaskBook::daily>;
void setEverydaytaskStatus(int taskType);  // the first of that kind that was done is claimed
bool getIsGetAward();

}  // namespace DataManager
}  // namespace client
