#include "client/store/Tasks.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string TaskRecord::icon() const {
  return imgId ? ResourcesManager::getTaskIcon(imgId) : "common/head_img_normal.png";
}

namespace DataManager {

TaskBook& sections::tasks() { return current().tasks; }

namespace {
TaskBook& book() { return sections::tasks(); }
TaskRecord* held(int taskId) { return findBy(book().tasks, taskId, &TaskRecord::taskId); }
}  // namespace

void addTaskList(const Json& tk) {
  if (!tk.is_object()) return;
  auto task = readRecord<TaskRecord>(tk);
  if (TaskRecord* known = held(task.taskId)) {
    *known = std::move(task);
  } else {
    book().tasks.push_back(std::move(task));
  }
}
void updateTaskList(const Json& tk) {
  if (held(engine::json::small(tk, "tid"))) return addTaskList(tk);
  book().loaded = false;
}
bool isTaskListLoaded() { return book().loaded; }
void deleteTask(const Json& tk) {
  const int id = engine::json::small(tk, "tid", -1);
  std::erase_if(book().tasks, [&](const TaskRecord& task) { return task.taskId == id; });
}
void updateTaskData(int taskId) {
  if (TaskRecord* task = held(taskId)) task->status = TaskState::claimed;
}
TaskList getTaskListByType(int type) {
  TaskList list = getUnclaimedTasks();
  std::erase_if(list, [&](const TaskRecord* task) { return task->taskType != type; });
  sortTask(list);
  return list;
}
void sortTask(TaskList& tasks) {
  orderBy(tasks, most(&TaskRecord::status), &TaskRecord::sort, &TaskRecord::taskType);
}
const TaskRecord* getTaskInfoById(int taskId) { return held(taskId); }
TaskList getClaimedTasks() {
  return select(book().tasks, [](const auto& task) { return task.status == TaskState::claimed; });
}
TaskList getUnclaimedTasks() {
  return select(book().tasks, [](const auto& task) { return task.status != TaskState::claimed; });
}

void addAchieveTips(TaskRecord task) { book().tips.push_back(std::move(task)); }
void removeAchieveTips(int taskId) {
  std::erase_if(book().tips, [&](const TaskRecord& task) { return task.taskId == taskId; });
}
void saveNoticeTaskId(int taskId) { book().notices.push_back(taskId); }
void removeNoticeTaskId(int taskId) { std::erase(book().notices, taskId); }

void setEverydayTaskStatus(int taskType) {
  const auto claimed = std::ranges::find_if(book().daily, [&](const DailyTaskRecord& task) {
    return task.taskType == taskType && task.taskStatus == TaskState::done;
  });
  if (claimed != book().daily.end()) claimed->taskStatus = TaskState::claimed;
}
bool getIsGetAward() {
  return findBy(book().daily, TaskState::done, &DailyTaskRecord::taskStatus) != nullptr;
}

}  // namespace DataManager

void fields(Fields& field, TaskRecord& task) {
  field("tid", task.taskId);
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
void fields(Fields& field, DailyTaskRecord& task) {
  field("tid", task.taskId);
  field("tt", task.taskType);
  field("st", task.taskStatus);
  field("ct", task.taskCount);
  field("nct", task.taskNeedCount);
  field("tn", task.taskName);
  field("desc", task.taskDesc);
  field("img", task.taskImg);
  field("tls", task.awards);
}
void fields(Fields& field, ActivityTaskRecord& task) {
  field("atid", task.activityTaskId);
  field("ft", task.finishTime);
}

namespace DataTranslator {
TaskRecord tranTask(const Json& sent) { return readRecord<TaskRecord>(sent); }
std::vector<TaskRecord> getTaskDic(const Json& sent) { return readList<TaskRecord>(sent); }
std::vector<DailyTaskRecord> tranEverydaytaskInfo(const Json& sent) {
  return readList<DailyTaskRecord>(sent);
}
ActivityTaskRecord tranActivityTask(const Json& sent) {
  return readRecord<ActivityTaskRecord>(sent);
}
std::vector<ActivityTaskRecord> tranTaskList(const Json& sent) {
  return readList<ActivityTaskRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void saveTaskList(const Json& sent) {
  Fields::read(sent, sections::tasks().tasks);
  sections::tasks().loaded = true;
}
const std::vector<TaskRecord>& getTaskList() { return sections::tasks().tasks; }
const std::vector<TaskRecord>& getAchieveTipsList() { return sections::tasks().tips; }
const std::vector<int>& getNoticeTaskId() { return sections::tasks().notices; }
void saveEverydayTaskList(const Json& sent) { Fields::read(sent, sections::tasks().daily); }
const std::vector<DailyTaskRecord>& getEverydayTaskList() { return sections::tasks().daily; }
}  // namespace DataManager

}  // namespace client
