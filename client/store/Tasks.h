#pragma once

#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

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
template <class Visitor>
void fields(Visitor& field, TaskRecord& task) {
  field("tid", task.taskid);
  field("tn", task.taskName);
  field("desc", task.taskDesc);
  field("nct", task.needFinishTimes);
  field("ct", task.finishTimes);
  field("img", task.imgId);
  field("sort", task.sort);
  field("st", task.status);
  field("tt", task.taskType);
  field("dr", task.dropTool);
}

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
template <class Visitor>
void fields(Visitor& field, DailyTaskRecord& task) {
  field("tid", task.taskId);
  field("tt", task.taskType);
  field("st", task.taskStatus);
  field("ct", task.taskCount);
  field("nct", task.taskNeedCount);
  field("tn", task.taskName);
  field("desc", task.taskDesc);
  field("img", task.taskImg);
  field("tls", task.taskgetAward);
}

struct TaskBook {
  std::vector<TaskRecord> tasks;
  std::vector<TaskRecord> tips;  // to be shown when the fight is over
  std::vector<DailyTaskRecord> daily;
};

namespace DataManager {

void saveTaskList(const Json& tl);
void addTaskList(const Json& tk);
void updateTaskList(const Json& tk);
void deleteTask(const Json& tk);
void updateTaskData(int taskId);  // claimed
const std::vector<TaskRecord>& getTaskList();
// What has not been claimed; what can be comes first.
std::vector<const TaskRecord*> getTaskListByType(int type);

void addAchieveTips(TaskRecord task);
void removeAchiveTips(int taskId);
const std::vector<TaskRecord>& getAchieveTipsList();

void saveEverydayTaskList(const Json& tl);
const std::vector<DailyTaskRecord>& getEverydayTaskList();
void setEverydaytaskStatus(int taskType);  // the first of that kind that was done is claimed
bool getIsGetAward();

}  // namespace DataManager
}  // namespace client
