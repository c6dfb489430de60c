#include <algorithm>

#include "client/events/EverydaytaskRequests.h"
#include "client/store/Tasks.h"
#include "client/tables/StaticData.h"
#include "testserver/Deeds.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::DailyTaskRecord;
using client::ItemType;
using client::TaskState;

constexpr client::ItemRef meal{ItemType::stamina, 0, 60};
constexpr const char* badge = "403";

struct TaskRow {
  static constexpr const char *file = "server_data/dailyTasks.json", *column = "taskId";
  int taskId = 0;
  int type = 0;
  int need = 0;
  int level = 0;  // of the player, from which on he is asked for it
  std::string name, text;
  std::vector<client::ItemRef> gifts;
};
template <class Visitor>
void columns(Visitor& cell, TaskRow& row) {
  cell("taskId", row.taskId);
  cell("type", row.type);
  cell("need", row.need);
  cell("level", row.level);
  cell("name", row.name);
  cell("text", row.text);
  cell("gifts", row.gifts);
}
int keyOf(const TaskRow& row) { return row.taskId; }
client::Table<TaskRow>& table() { return serverTable<TaskRow>(); }

struct DayTasks {
  static constexpr const char* key = "dayTasks";
  std::vector<int> claimed;  // by their ids
  Told told;

  bool isClaimed(int task) const { return std::ranges::find(claimed, task) != claimed.end(); }
};
void fields(client::Fields& field, DayTasks& tasks) {
  field("claimed", tasks.claimed);
  field("told", tasks.told);
}

DailyTaskRecord taskOf(Player& player, const TaskRow& row) {
  const auto& today = player.today<DayTasks>();
  const bool isMeal = row.type == client::mealTask;
  const int times = std::min(row.need, timesToday(player, static_cast<Deed>(row.type)));
  return {.taskId = row.taskId,
          .taskType = row.type,
          .taskStatus = today.isClaimed(row.taskId)    ? TaskState::claimed
                        : !isMeal && times >= row.need ? TaskState::done
                                                       : TaskState::open,
          .taskCount = times,
          .taskNeedCount = row.need,
          .taskName = row.name,
          .taskDesc = row.text,
          .awards = isMeal ? std::vector{meal} : row.gifts};
}

Json tasksOf(Player& player) {
  Json tasks = Json::array();
  for (const TaskRow& row : table().rows())
    if (player.user.level >= row.level) tasks.push_back(client::writeRecord(taskOf(player, row)));
  return {{"tl", tasks}};
}

Json reward(Player& player, const client::ClaimTask& ask) {
  const TaskRow* row = table().find(ask.task);
  player.must(row && player.user.level >= row->level, Code::tooFew);
  const TaskState state = taskOf(player, *row).taskStatus;
  player.must(state != TaskState::claimed, Code::gone);
  player.must(state == TaskState::done, Code::tooFew);
  player.today<DayTasks>().claimed.push_back(row->taskId);
  player.give(row->gifts);
  player.tellCounts(row->gifts);  // the answer says nothing of them
  return {{"tt", row->type}};
}

// Finished tasks, and the meal that is served.
std::vector<int> claimable(Player& player, client::Meal served) {
  std::vector<int> found;
  for (const TaskRow& row : table().rows()) {
    const bool isServed = row.type == client::mealTask && served != client::Meal::none &&
                          client::taskOf(served) == row.taskId;
    if (player.user.level >= row.level &&
        taskOf(player, row).taskStatus == (isServed ? TaskState::open : TaskState::done))
      found.push_back(row.taskId);
  }
  return found;
}

}  // namespace

void DailyTaskActs(TestServer& on) {
  const auto served = [&on] { return client::mealAt(on.clock().local(on.now())); };
  on.atLogin([served](Player& player, Json& /*dt*/) {
    player.setBadge(badge, !claimable(player, served()).empty());
  });
  on.afterActs([served](Player& player) {
    if (!player.today<DayTasks>().told.news(claimable(player, served())).empty())
      player.light(badge);
  });
  on.act("Task.loadDailyTasks", [](Player& player) -> Json { return tasksOf(player); });
  on.act("Task.dailyReward", reward);
  on.act("Activity.recivePower", [&on](Player& player, const client::TakeMeal& ask) {
    player.must(ask.meal != client::Meal::none, Code::tooFew);
    player.must(client::mealAt(on.clock().local(on.now())) == ask.meal, Code::usedUp);
    auto& today = player.today<DayTasks>();
    const int task = client::taskOf(ask.meal);
    player.must(!today.isClaimed(task), Code::gone);
    today.claimed.push_back(task);
    player.give({meal});
  });
}

}  // namespace testserver
