#include "testserver/DailyTasks.h"

#include <algorithm>

#include "client/events/EverydaytaskRequests.h"
#include "client/store/Tasks.h"
#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::DailyTaskRecord;
using client::ItemType;
using client::TaskState;

constexpr client::ItemRef meal{ItemType::stamina, 0, 60};
constexpr const char* badge = "403";

struct TaskRow {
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

struct TaskTables {
  explicit TaskTables(const engine::Files& files)
      : daily(files, "server_data/dailyTasks.json", "taskId") {}
  client::Table<TaskRow> daily;
};
client::Table<TaskRow>& table() {
  return client::StaticDataManager::tables().more<TaskTables>().daily;
}

struct DayTasks {
  static constexpr const char* key = "dayTasks";
  struct Count {
    int type = 0;
    int times = 0;
  };
  std::vector<Count> done;
  std::vector<int> claimed;  // by their ids

  int& timesOf(int type) {
    const auto known = std::ranges::find(done, type, &Count::type);
    return known == done.end() ? done.emplace_back(Count{type}).times : known->times;
  }
  bool isClaimed(int task) const { return std::ranges::find(claimed, task) != claimed.end(); }
};
void fields(client::Fields& field, DayTasks::Count& count) {
  field("type", count.type);
  field("times", count.times);
}
void fields(client::Fields& field, DayTasks& tasks) {
  field("done", tasks.done);
  field("claimed", tasks.claimed);
}

DailyTaskRecord taskOf(Player& player, const TaskRow& row) {
  auto& today = player.today<DayTasks>();
  const bool isMeal = row.type == client::mealTask;
  const int times = std::min(row.need, today.timesOf(row.type));
  return {.taskId = row.taskId,
          .taskType = row.type,
          .taskStatus = today.isClaimed(row.taskId)    ? TaskState::claimed
                        : !isMeal && times >= row.need ? TaskState::done
                                                       : TaskState::open,
          .taskCount = times,
          .taskNeedCount = row.need,
          .taskName = row.name,
          .taskDesc = row.text,
          .taskgetAward = isMeal ? std::vector{meal} : row.gifts};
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
  return {{"tt", row->type}};
}

}  // namespace

Deed deedIn(client::StageId stage) {
  const auto* chapter =
      client::StaticDataManager::getSceneById(client::StaticDataManager::getSceneId(stage));
  return chapter && chapter->sceneType == client::SceneType::elite ? Deed::eliteStage : Deed::stage;
}

void did(Player& player, Deed deed, int times) {
  const int type = static_cast<int>(deed);
  int& done = player.today<DayTasks>().timesOf(type);
  const int before = std::exchange(done, done + times);
  for (const TaskRow& row : table().rows())
    if (row.type == type && player.user.level >= row.level && before < row.need && done >= row.need)
      player.pushLater("User.pushNotifications", Json{{"nfs", Json::array({badge})}});
}

void DailyTaskActs(TestServer& on) {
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
