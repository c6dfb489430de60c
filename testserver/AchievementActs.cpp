#include <algorithm>

#include "client/events/AchievementRequests.h"
#include "client/store/Tasks.h"
#include "client/tables/StaticData.h"
#include "testserver/Deeds.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::TaskRecord;
using client::TaskState;

constexpr const char* badge = "404";
constexpr int listed = 1;  // the kind of achievements that the client has a page for

// The steps of a deed stand one after the other.
struct AchievementRow {
  static constexpr const char *file = "server_data/achievements.json", *column = "id";
  int id = 0;
  Deed deed = Deed::level;
  int need = 0;
  int picture = 0;
  std::string name;
  std::vector<client::ItemRef> gifts;
};
template <class Visitor>
void columns(Visitor& cell, AchievementRow& row) {
  cell("id", row.id);
  cell("deed", row.deed);
  cell("need", row.need);
  cell("picture", row.picture);
  cell("name", row.name);
  cell("gifts", row.gifts);
}
int keyOf(const AchievementRow& row) { return row.id; }
client::Table<AchievementRow>& table() { return serverTable<AchievementRow>(); }

struct Achieved {
  static constexpr const char* key = "achieved";
  std::vector<int> claimed;
  Told told;

  bool has(int id) const { return std::ranges::find(claimed, id) != claimed.end(); }
};
void fields(client::Fields& field, Achieved& achieved) {
  field("claimed", achieved.claimed);
  field("told", achieved.told);
}

TaskRecord recordOf(Player& player, const AchievementRow& row) {
  const int times = std::min(row.need, timesEver(player, row.deed));
  return {.taskId = row.id,
          .taskName = row.name,
          .needFinishTimes = row.need,
          .finishTimes = times,
          .imgId = row.picture,
          .sort = row.id,
          .status = times >= row.need ? TaskState::done : TaskState::open,
          .taskType = listed,
          .dropTool = row.gifts};
}

// Of each deed, the first step that the player has not been rewarded for.
std::vector<TaskRecord> stepsOf(Player& player) {
  std::vector<TaskRecord> steps;
  std::vector<Deed> seen;
  for (const AchievementRow& row : table().rows()) {
    if (player.part<Achieved>().has(row.id) || std::ranges::find(seen, row.deed) != seen.end())
      continue;
    seen.push_back(row.deed);
    steps.push_back(recordOf(player, row));
  }
  return steps;
}

std::vector<int> claimable(Player& player) {
  std::vector<int> found;
  for (const TaskRecord& step : stepsOf(player))
    if (step.status == TaskState::done) found.push_back(step.taskId);
  return found;
}

enum class Change { done = 0, added = 1 };
Json news(Change change, const TaskRecord& step) {
  return {{"tp", change}, {"tk", client::writeRecord(step)}};
}

void announce(Player& player) {
  const auto fresh = player.part<Achieved>().told.news(claimable(player));
  for (const int id : fresh)
    player.pushLater("Task.pushTask", news(Change::done, recordOf(player, *table().find(id))));
  if (!fresh.empty()) player.light(badge);
}

client::Drop claim(Player& player, const client::ClaimAchievement& ask) {
  const auto reached = claimable(player);
  player.must(!player.part<Achieved>().has(ask.id), Code::gone);
  player.must(std::ranges::find(reached, ask.id) != reached.end(), Code::tooFew);
  player.part<Achieved>().claimed.push_back(ask.id);
  const AchievementRow& row = *table().find(ask.id);
  // The next step comes with the answer, so that the page shows it at once.
  for (const TaskRecord& step : stepsOf(player))
    if (table().find(step.taskId)->deed == row.deed)
      player.push("Task.pushTask", news(Change::added, step));
  player.part<Achieved>().told.news(claimable(player));
  return player.give(row.gifts);
}

}  // namespace

void AchievementActs(TestServer& on) {
  on.atLogin([](Player& player, Json& /*dt*/) {
    const auto reached = claimable(player);
    player.setBadge(badge, !reached.empty());
    player.part<Achieved>().told.news(reached);  // what was done long ago needs no banner
  });
  on.afterActs(announce);
  on.act("Task.loadTasks", [](Player& player) -> Json {
    return {{"tl", client::writeRecord(stepsOf(player))}};
  });
  on.act("Task.receive", claim);
}

}  // namespace testserver
