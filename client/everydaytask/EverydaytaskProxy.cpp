#include "client/everydaytask/EverydaytaskProxy.h"

#include "client/components/Toast.h"
#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

bool markClaimed(int taskId) {
  auto* task = findBy(DataManager::sections::tasks().daily, taskId, &DailyTaskRecord::taskId);
  if (task) task->taskStatus = TaskState::claimed;
  return task != nullptr;
}

}  // namespace

EverydaytaskProxy::EverydaytaskProxy() {
  serve(Requests::EverydaytaskProxy_loadTask, &EverydaytaskProxy::loadTask,
        &EverydaytaskProxy::loadTaskRq);
  serve(Requests::EverydaytaskProxy_getAward, &EverydaytaskProxy::getAward,
        &EverydaytaskProxy::getAwardRq);
  serve(Requests::EverydaytaskProxy_recivePower, &EverydaytaskProxy::receivePower,
        &EverydaytaskProxy::receivePowerRq);
}

int EverydaytaskProxy::loadTask(const NoData& /*ask*/) { return NetReqAct("Task.loadDailyTasks"); }
bool EverydaytaskProxy::loadTaskRq(const ServerMessage& reply) {
  if (reply.succeeded()) {
    DataManager::saveEverydayTaskList(engine::json::at(reply.dt, "tl"));
  } else {
    Tips("获取任务失败！");
  }
  return reply.succeeded();
}

int EverydaytaskProxy::getAward(const ClaimTask& ask) {
  return NetReqAct("Task.dailyReward", writeRecord(ask));
}
// Several tasks may be of one kind, and the reply names only that: what was asked for tells which.
bool EverydaytaskProxy::getAwardRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return false;
  if (!markClaimed(readRecord<ClaimTask>(reply.reqData).task))
    DataManager::setEverydayTaskStatus(engine::json::small(reply.dt, "tt"));
  return true;
}

int EverydaytaskProxy::receivePower(const TakeMeal& ask) {
  return NetReqAct("Activity.recivePower", writeRecord(ask));
}
bool EverydaytaskProxy::receivePowerRq(const ServerMessage& reply) {
  if (reply.succeeded()) markClaimed(taskOf(readRecord<TakeMeal>(reply.reqData).meal));
  return reply.succeeded();
}

}  // namespace client
