#include "client/everydaytask/EverydaytaskProxy.h"

#include "client/components/Toast.h"
#include "client/store/Lists.h"
#include "client/store/Tasks.h"

namespace client {
namespace {

bool listed(const ServerMessage& reply) {
  if (reply.succeeded()) {
    DataManager::saveEverydayTaskList(engine::json::at(reply.dt, "tl"));
  } else {
    Tips("获取任务失败！");
  }
  return reply.succeeded();
}

bool markClaimed(int taskId) {
  auto* task = findBy(DataManager::sections::tasks().daily, taskId, &DailyTaskRecord::taskId);
  if (task) task->taskStatus = TaskState::claimed;
  return task != nullptr;
}

// Several tasks may be of one kind, and the reply names only that: what was asked for tells which.
bool rewarded(const ServerMessage& reply, const ClaimTask& claim) {
  if (!reply.succeeded()) return false;
  if (!markClaimed(claim.task))
    DataManager::setEverydayTaskStatus(engine::json::small(reply.dt, "tt"));
  return true;
}

bool eaten(const ServerMessage& reply, const TakeMeal& asked) {
  if (reply.succeeded()) markClaimed(taskOf(asked.meal));
  return reply.succeeded();
}

}  // namespace

EverydaytaskProxy::EverydaytaskProxy() {
  serve(Requests::EverydaytaskProxy_loadTask, "Task.loadDailyTasks", listed);
  serve(Requests::EverydaytaskProxy_getAward, "Task.dailyReward", rewarded);
  serve(Requests::EverydaytaskProxy_recivePower, "Activity.recivePower", eaten);
}

}  // namespace client
