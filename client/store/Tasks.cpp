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
namespace {
TaskBook& book() {
  return current().tasks;
}
}  // namespace

void saveTaskList(const Json& tl) {
  book().tasks = readList<TaskRecord>(tl);
}
void addTaskList(const Json& tk) {
  if (tk.is_object()) book().tasks.push_back(readRecord<TaskRecord>(tk));
}
void updateTaskList(const Json& tk) {
  if (!tk.is_object()) return;
  auto task = readRecord<TaskRecord>(tk);
  if (auto* held = findBy(book().tasks, task.taskid, &TaskRecord::taskid)) *held = std::move(task);
}
void deleteTask(const Json& tk) {
  const int id = engine::json::small(tk, "tid", -1);
  std::erase_if(book().tasks, [&](const TaskRecord& task) { return task.taskid == id; });
}
void updateTaskData(int taskId) {
  if (auto* task = findBy(book().tasks, taskId, &TaskRecord::taskid))
    task->status = TaskState::claimed;
}
const std::vector<TaskRecord>& getTaskList() {
  return book().tasks;
}
std::vector<const TaskRecord*> getTaskListByType(int type) {
  auto list = select(book().tasks, [&](const TaskRecord& task) {
    return task.taskType == type && task.status != TaskState::claimed;
  });
  sortBy(list, [](const TaskRecord& task) {
    return std::array{-static_cast<int>(task.status), task.sort, task.taskType};
  });
  return list;
}

void addAchieveTips(TaskRecord task) {
  book().tips.push_back(std::move(task));
}
void removeAchiveTips(int taskId) {
  std::erase_if(book().tips, [&](const TaskRecord& task) { return task.taskid == taskId; });
}
const std::vector<TaskRecord>& getAchieveTipsList() {
  return book().tips;
}

void saveEverydayTaskList(const Json& tl) {
  book().daily = readList<DailyTaskRecord>(tl);
}
const std::vector<DailyTaskRecord>& getEverydayTaskList() {
  return book().daily;
}
void setEverydaytaskStatus(int taskType) {
  const auto claimed = std::ranges::find_if(book().daily, [&](const DailyTaskRecord& task) {
    return task.taskType == taskType && task.taskStatus == TaskState::done;
  });
  if (claimed != book().daily.end()) claimed->taskStatus = TaskState::claimed;
}
bool getIsGetAward() {
  return findBy(book().daily, TaskState::done, &DailyTaskRecord::taskStatus) != nullptr;
}

}  // namespace DataManager
}  // namespace client
