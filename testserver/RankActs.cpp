#include <algorithm>

#include "client/events/RankListRequests.h"
#include "client/store/Leaderboards.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Ladder.h"
#include "testserver/PointsMode.h"

namespace testserver {
namespace {

using client::RankType;
using client::SceneType;

struct Row {
  const Player* who;
  std::int64_t value;  // by which the board ranks,
  std::int64_t shown;  // and what it shows; on most boards the same
  std::string hero;
};

const client::HeroRecord* strongestOf(const Player& player) {
  const auto found = std::ranges::max_element(player.heroes, {}, &client::HeroRecord::sword);
  return found == player.heroes.end() ? nullptr : &*found;
}

// Of all stages, or of one kind: how many have been won, and with how many stars.
struct Progress {
  int won = 0, stars = 0;
};
Progress progressOf(const Player& player, std::optional<SceneType> type = std::nullopt) {
  Progress sum;
  for (const ChapterProgress& chapter : player.part<CampaignRoad>().chapters) {
    const auto* row = client::StaticDataManager::getSceneById(chapter.id);
    if (type && (!row || row->sceneType != *type)) continue;
    for (const auto& stage : chapter.stages) {
      sum.won += stage.star > 0;
      sum.stars += stage.star;
    }
  }
  return sum;
}

Row rowFor(RankType type, const Player& player, Ladder& ladder, TestServer& on) {
  const std::int64_t power = player.power();
  const auto same = [&player](std::int64_t value) { return Row{&player, value, value, ""}; };
  switch (type) {
    case RankType::transcript:
      return same(progressOf(player).stars);
    case RankType::elite:
      return same(progressOf(player, SceneType::elite).won);
    case RankType::story:
      return same(progressOf(player, SceneType::normal).won);
    case RankType::athletics: {
      const int place = ladder.placeOf(player);
      return {&player, place ? ladder.size() + 1 - place : 0, power, ""};
    }
    case RankType::hero: {
      const client::HeroRecord* best = strongestOf(player);
      return {&player, best ? best->sword() : 0, power, best ? best->row().heroName : ""};
    }
    case RankType::total:
      return same(power);
    case RankType::level:
      return same(player.user.level);
    case RankType::chiliarch:
      return same(on.common<PointsBook>().of(on.idOf(player)).week);
    case RankType::vip:
      return {&player, player.user.vipLevel, power, ""};
    default:
      return same(0);
  }
}

}  // namespace

void RankActs(TestServer& on) {
  const auto ladder = std::make_shared<Ladder>(on);
  on.act("Rank.getRanks", [&on, ladder](Player& player, const client::ShowRanking& ask) -> Json {
    on.neighbours();
    std::vector<Row> rows;
    for (const auto& [account, one] : on.players())
      if (one.created) rows.push_back(rowFor(ask.type, one, *ladder, on));
    std::erase_if(rows, [](const Row& row) { return row.value <= 0; });
    std::ranges::sort(rows, std::greater(), [](const Row& row) {
      return std::tuple(row.value, row.who->power(), row.who->user.playerId);
    });
    constexpr int most = 100;
    Json told = Json::array();
    int own = 0;
    for (int place = 1; const Row& row : rows) {
      if (row.who == &player) own = place;
      if (place <= most)
        told.push_back({{"rk", place},
                        {"vl", row.shown},
                        {"un", row.who->user.username},
                        {"vp", row.who->user.vipLevel},
                        {"nn", row.hero}});
      ++place;
    }
    return {{"tp", static_cast<int>(ask.type)}, {"ur", own}, {"ul", told}};
  });
}

}  // namespace testserver
