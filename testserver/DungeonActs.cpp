#include <algorithm>
#include <vector>

#include "client/events/ResourcePassRequests.h"
#include "client/store/CampaignMaps.h"
#include "engine/base/Json.h"
#include "testserver/Deeds.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::DungeonLevel;
using client::DungeonStage;
using client::StageStars;
namespace data = client::DataManager;

constexpr int attemptPrice = 50;

// Whose people wait at a stage, and where.
struct DungeonStageRow {
  static constexpr const char *file = "server_data/dungeonStages.json", *column = "forcesId";
  client::WaveId forcesId;
  std::string name;
  int ground = 0;
};
template <class Visitor>
void columns(Visitor& cell, DungeonStageRow& row) {
  cell("forcesId", row.forcesId);
  cell("name", row.name);
  cell("ground", row.ground);
}
int keyOf(const DungeonStageRow& row) { return row.forcesId.value; }

// A dungeon at one difficulty. It begins with the first victory, which takes an attempt, and lasts
// until its last stage is won, over as many days as that takes.
struct DungeonRun {
  int dungeon = 0;
  int difficulty = 0;
  int won = 0;             // that many stages
  std::vector<int> stars;  // of those that were looked at

  bool isOver() const { return won == client::dungeonStages; }
  bool isUnderWay() const { return won > 0 && !isOver(); }
};
void fields(client::Fields& field, DungeonRun& run) {
  field("dungeon", run.dungeon);
  field("difficulty", run.difficulty);
  field("won", run.won);
  field("stars", run.stars);
}
struct DungeonRuns {
  static constexpr const char* key = "dungeonRuns";
  std::vector<DungeonRun> runs;

  DungeonRun& of(const DungeonLevel& where) {
    for (DungeonRun& run : runs)
      if (run.dungeon == where.dungeon && run.difficulty == where.difficulty) return run;
    return runs.emplace_back(DungeonRun{where.dungeon, where.difficulty});
  }
};
void fields(client::Fields& field, DungeonRuns& all) { field("runs", all.runs); }

// Of one day: a dungeon is named once for each time.
struct DungeonVisits {
  static constexpr const char* key = "dungeonVisits";
  std::vector<int> entered, bought;
};
void fields(client::Fields& field, DungeonVisits& visits) {
  field("entered", visits.entered);
  field("bought", visits.bought);
}

class Dungeons {
 public:
  explicit Dungeons(TestServer& on) : on_(on) {}

  client::DungeonEntry show(Player& player, int dungeon) const {
    mustBeOpen(dungeon);
    client::DungeonEntry entry{.attempts = attempts(player, dungeon), .price = attemptPrice};
    auto& runs = player.part<DungeonRuns>().runs;
    // Until now its map could be looked at.
    std::erase_if(runs,
                  [&](const DungeonRun& run) { return run.dungeon == dungeon && run.isOver(); });
    for (const DungeonRun& run : runs)
      if (run.dungeon == dungeon && run.isUnderWay())
        entry.attempts.begun.push_back(run.difficulty);
    return entry;
  }

  client::DungeonEntry beginAnew(Player& player, const DungeonLevel& where) const {
    mustBeOpen(where.dungeon);
    player.must(data::getResourceDifInfo(where.dungeon, where.difficulty), Code::tooFew);
    player.part<DungeonRuns>().of(where) = {where.dungeon, where.difficulty};
    return show(player, where.dungeon);
  }

  client::DungeonAttemptBought buy(Player& player, const client::BuyDungeonAttempt& ask) const {
    mustBeOpen(ask.dungeon);
    player.must(
        ask.count == 1 && attempts(player, ask.dungeon).limit < client::DungeonAttempts::most,
        Code::usedUp);
    player.pay({.ingots = attemptPrice});
    today(player).bought.push_back(ask.dungeon);
    return {.limit = attempts(player, ask.dungeon).limit, .price = attemptPrice};
  }

  client::DungeonMap map(Player& player, const DungeonLevel& where) const {
    const DungeonRun& run = enter(player, where);
    client::DungeonMap map;
    for (int stage = 1; stage <= run.won; ++stage) map.won.push_back({stage});
    for (int stage = 1; stage <= std::ssize(run.stars); ++stage)
      map.stars.push_back({stage, run.stars[static_cast<std::size_t>(stage) - 1]});
    return map;
  }

  // Stars are drawn when a stage is first looked at, and stay until the run is over.
  int& starsOf(Player& player, const DungeonStage& at) const {
    DungeonRun& run = enter(player, {at.dungeon, at.difficulty});
    player.must(!run.isOver() && at.stage == run.won + 1, Code::cannotFight);
    if (std::ssize(run.stars) < at.stage) run.stars.push_back(on_.random().whole(1, 3));
    return run.stars.back();
  }
  StageStars drawStars(Player& player, const DungeonStage& at) const {
    int& stars = starsOf(player, at);
    player.must(stars < client::mostDungeonStars, Code::gone);
    player.pay({.ingots = client::newStarsPrice(at.stage)});
    stars = std::max(stars, on_.random().whole(1, client::mostDungeonStars));
    return {stars};
  }
  StageStars takeAllStars(Player& player, const DungeonStage& at) const {
    int& stars = starsOf(player, at);
    player.must(stars < client::mostDungeonStars, Code::gone);
    player.pay({.ingots = client::allStarsPrice(at.stage)});
    stars = client::mostDungeonStars;
    return {stars};
  }

  Encounter meet(Player& player, const Json& asked) const {
    const auto at = client::readRecord<DungeonStage>(asked);
    const int stars = starsOf(player, at);
    const bool wantsAll = engine::json::small(asked, "star") == 1;
    if (wantsAll && stars < client::mostDungeonStars) takeAllStars(player, at);
    const client::WaveId wave(
        data::getResourceDifPassInfo(at.dungeon, at.difficulty, at.stage)->forceId);
    const auto* stage = serverTable<DungeonStageRow>().find(wave);
    return {.attackers = heroesSent(player, asked),
            .defenders = bandOf(client::StaticDataManager::tables().more<BattleRules>(), wave),
            .defender = stage->name,
            .wave = wave,
            .ground = stage->ground};
  }

  // All stages with all stars open the dungeon's box too.
  void settle(Player& player, const Json& asked, client::FightResultRecord& answer) const {
    if (!answer.won()) return;
    const auto at = client::readRecord<DungeonStage>(asked);
    DungeonRun& run = player.part<DungeonRuns>().of({at.dungeon, at.difficulty});
    if (run.won++ == 0) today(player).entered.push_back(at.dungeon);
    did(player, Deed::resourceStage);
    const auto* row =
        data::getResourceDifPassStarInfo(at.dungeon, at.difficulty, at.stage, run.stars.back());
    std::vector<client::ItemRef> won{row->toolInfo};
    if (run.isOver() && std::ranges::count(run.stars, client::mostDungeonStars) == run.won)
      won.insert(won.end(), row->boxInfo.begin(), row->boxInfo.end());
    answer.dropList = player.give(won);
  }

 private:
  static DungeonVisits& today(Player& player) { return player.today<DungeonVisits>(); }

  void mustBeOpen(int dungeon) const {
    Player::must(data::getResourceDifInfo(dungeon, 1), Code::tooFew);
    Player::must(client::isDungeonOpen(dungeon, on_.clock().local(on_.now()).weekday),
                 client::DungeonCode::closed);
  }
  static client::DungeonAttempts attempts(Player& player, int dungeon) {
    const auto times = [dungeon](const std::vector<int>& visits) {
      return static_cast<int>(std::ranges::count(visits, dungeon));
    };
    return {.begun = {},
            .used = times(today(player).entered),
            .limit = 1 + times(today(player).bought)};
  }
  // What has been begun may be ended without an attempt.
  DungeonRun& enter(Player& player, const DungeonLevel& where) const {
    mustBeOpen(where.dungeon);
    const auto* row = data::getResourceDifInfo(where.dungeon, where.difficulty);
    player.must(row, Code::tooFew);
    player.must(player.user.level >= row->power, Code::levelTooLow);
    DungeonRun& run = player.part<DungeonRuns>().of(where);
    player.must(run.won > 0 || attempts(player, where.dungeon).left() > 0, Code::usedUp);
    return run;
  }

  TestServer& on_;
};

}  // namespace

void DungeonActs(TestServer& on) {
  const Dungeons dungeons(on);
  on.act("Resource.show",
         [dungeons](Player& player, const client::ShowDungeon& ask) -> client::DungeonEntry {
           return dungeons.show(player, ask.dungeon);
         });
  on.act("Resource.reset",
         [dungeons](Player& player, const DungeonLevel& ask) -> client::DungeonEntry {
           return dungeons.beginAnew(player, ask);
         });
  on.act("Resource.buyNum",
         [dungeons](Player& player, const client::BuyDungeonAttempt& ask)
             -> client::DungeonAttemptBought { return dungeons.buy(player, ask); });
  on.act("Resource.showJd",
         [dungeons](Player& player, const DungeonLevel& ask) -> client::DungeonMap {
           return dungeons.map(player, ask);
         });
  on.act("Resource.startShow", [dungeons](Player& player, const DungeonStage& ask) -> StageStars {
    return {dungeons.starsOf(player, ask)};
  });
  on.act("Resource.startUp", [dungeons](Player& player, const DungeonStage& ask) -> StageStars {
    return dungeons.drawStars(player, ask);
  });
  on.act("Resource.startOneKey", [dungeons](Player& player, const DungeonStage& ask) -> StageStars {
    return dungeons.takeAllStars(player, ask);
  });
  on.battlefield().kinds[client::FightKind::resourceFight] = {
      .meet = [dungeons](Player& player,
                         const Json& asked) { return dungeons.meet(player, asked); },
      .settle = [dungeons](
                    Player& player, const Json& asked, const Outcome&,
                    client::FightResultRecord& answer) { dungeons.settle(player, asked, answer); }};
}

}  // namespace testserver
