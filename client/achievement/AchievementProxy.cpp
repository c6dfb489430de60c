#include "client/achievement/AchievementProxy.h"

#include "client/events/FightEvents.h"
#include "client/store/Items.h"
#include "client/store/Tasks.h"

namespace client {
namespace {

bool listed(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveTaskList(engine::json::at(reply.dt, "tl"));
  return reply.succeeded();
}

bool rewarded(const ServerMessage& reply, const ClaimAchievement& claim) {
  if (!reply.succeeded()) return false;
  DataManager::updateTaskData(claim.id);
  DataManager::applyDrop(readRecord<Drop>(reply.dt));
  return true;
}

}  // namespace

AchievementProxy::AchievementProxy() {
  serve(Requests::AchievementProxy_getTaskList, "Task.loadTasks", listed);
  serve(Requests::AchievementProxy_recieveAward, "Task.receive", rewarded);
  takePush("Task.pushTask", &AchievementProxy::pushTask);
}

void AchievementProxy::pushTask(const ServerMessage& push) {
  enum Change { done = 0, added = 1, removed = 2, changed = 3 };
  const Json& task = engine::json::at(push.dt, "tk");
  switch (engine::json::small(push.dt, "tp", -1)) {
    case done:
      DataManager::updateTaskList(task);
      // The banner waits for the end of a fight.
      return dispatchEvent(Events::Fight_Controller_FightView_IsShow,
                           {.info = DataTranslator::tranTask(task)});
    case added:
      return DataManager::addTaskList(task);
    case removed:
      return DataManager::deleteTask(task);
    case changed:
      return DataManager::updateTaskList(task);
    default:
      return;
  }
}

}  // namespace client
