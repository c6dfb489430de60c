#include <algorithm>

#include "client/events/EverydaytaskRequests.h"
#include "client/store/Tasks.h"
#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"
#include "testserver/Deeds.h"
#include "testserver/Payments.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::DailyTaskRecord;
using client::ItemType;
using client::TaskState;

constexpr client::ItemRef meal{ItemType::stamina, 0, 60};
constexpr const char* badge = "403";
constexpr int monthCard = 15;  // the kind of task that is done for as long as the card runs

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
  std::vector<int> claimed;  // by their ids
  Told told;

  bool isClaimed(int task) const { return std::ranges::find(claimed, task) != claimed.end(); }
};
void fields(client::Fields& field, DayTasks& tasks) {
  field("claimed", tasks.claimed);
  field("told", tasks.told);
}

int timesDone(Player& player, const TaskRow& row, std::int64_t now) {
  if (row.type == monthCard) return player.part<Payments>().monthCardUntil > now ? row.need : 0;
  return std::min(row.need, timesToday(player, static_cast<Deed>(row.type)));
}

DailyTaskRecord taskOf(Player& player, const TaskRow& row, std::int64_t now) {
  const auto& today = player.today<DayTasks>();
  const bool isMeal = row.type == client::mealTask;
  const int times = timesDone(player, row, now);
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

Json tasksOf(Player& player, std::int64_t now) {
  Json tasks = Json::array();
  for (const TaskRow& row : table().rows())
    if (player.user.level >= row.level)
      tasks.push_back(client::writeRecord(taskOf(player, row, now)));
  return {{"tl", tasks}};
}

Json reward(Player& player, const client::ClaimTask& ask, std::int64_t now) {
  const TaskRow* row = table().find(ask.task);
  player.must(row && player.user.level >= row->level, Code::tooFew);
  const TaskState state = taskOf(player, *row, now).taskStatus;
  player.must(state != TaskState::claimed, Code::gone);
  player.must(state == TaskState::done, Code::tooFew);
  player.today<DayTasks>().claimed.push_back(row->taskId);
  player.give(row->gifts);
  return {{"tt", row->type}};
}

std::vector<int> claimable(Player& player, std::int64_t now) {
  std::vector<int> found;
  for (const TaskRow& row : table().rows())
    if (player.user.level >= row.level && taskOf(player, row, now).taskStatus == TaskState::done)
      found.push_back(row.taskId);
  return found;
}

}  // namespace

void DailyTaskActs(TestServer& on) {
  const auto tellNews = [&on](Player& player) {
    if (!player.today<DayTasks>().told.news(claimable(player, on.now())).empty())
      player.light(badge);
  };
  on.atLogin([&on](Player& player, Json& /*dt*/) {
    player.setBadge(badge, !claimable(player, on.now()).empty());
  });
  on.atMidnight([tellNews](Player& player, Json& /*dt*/) { tellNews(player); });
  on.afterActs(tellNews);
  on.act("Task.loadDailyTasks",
         [&on](Player& player) -> Json { return tasksOf(player, on.now()); });
  on.act("Task.dailyReward", [&on](Player& player, const client::ClaimTask& ask) -> Json {
    return reward(player, ask, on.now());
  });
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
