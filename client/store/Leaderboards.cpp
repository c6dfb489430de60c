#include "client/store/Leaderboards.h"

#include <algorithm>

#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string TopRankRecord::winPercent() const { return wins.empty() ? "" : wins + "%"; }
std::string TopRankRecord::icon() const { return ResourcesManager::getHeroIcon(imgId); }
int TopRankRecord::color() const {
  const auto* hero = StaticDataManager::getHeroBySystemHeroId(systemHeroId);
  return hero ? hero->color : 0;
}

namespace DataManager {
namespace {

// Both enums count from 1. A type that nobody knows has an empty board.
template <class Boards, class Type>
const auto& boardOf(const Boards& boards, Type type) {
  static const typename Boards::value_type none{};
  const auto place = static_cast<std::size_t>(type) - 1;
  return place < boards.size() ? boards[place] : none;
}

}  // namespace

void saveRankList(const Json& dt) {
  auto& boards = current().leaderboards.boards;
  const int type = engine::json::small(dt, "tp");
  if (type < 1 || type > static_cast<int>(boards.size())) return;
  boards[static_cast<std::size_t>(type) - 1] = {
      engine::json::small(dt, "ur"), DataTranslator::tranLevelRank(engine::json::at(dt, "ul"))};
}
int getUserCurrentRank(RankType type) {
  return boardOf(current().leaderboards.boards, type).ownRank;
}
const std::vector<LevelRankRecord>& getRankList(RankType type) {
  return boardOf(current().leaderboards.boards, type).rows;
}

void saveTopRankInfo(const Json& dt) {
  static constexpr const char* keys[] = {"pr", "wr", "fr", "ar", "dr", "hr", "hcr"};
  std::ranges::transform(keys, current().leaderboards.topRanks.begin(), [&](const char* key) {
    auto rows = readList<TopRankRecord>(engine::json::at(dt, key));
    std::ranges::stable_sort(rows, {}, &TopRankRecord::rank);
    return rows;
  });
}
const std::vector<TopRankRecord>& getTopRankInfo(TopRankType type) {
  return boardOf(current().leaderboards.topRanks, type);
}

}  // namespace DataManager

void fields(Fields& field, LevelRankRecord& row) {
  field("rk", row.rankNum);
  field("vl", row.level);
  field("un", row.userName);
  field("vp", row.vipLevel);
  field("nn", row.heroName);
}
void fields(Fields& field, TopRankRecord& row) {
  field("rk", row.rank);
  field("un", row.username);
  field("pr", row.power);
  field("wp", row.wins);
  field("cp", row.copper);
  field("pc", row.passCount);
  field("shid", row.systemHeroId);
  field("img", row.imgId);
  field("hn", row.heroName);
  field("hl", row.level);
  field("hp", row.life);
  field("dv", row.physicalDefense);
  field("av", row.physicalAttack);
}
void fields(Fields& field, PowerRankRecord& row) {
  field("rk", row.rankNum);
  field("pr", row.power);
  field("un", row.userName);
  field("vl", row.vipLevel);
  field("shid", row.systemHeroId);
  field("uhn", row.userHeroName);
}

namespace DataTranslator {
std::vector<LevelRankRecord> tranLevelRank(const Json& sent) {
  return readList<LevelRankRecord>(sent);
}
std::vector<PowerRankRecord> tranTotalPower(const Json& sent) {
  return readList<PowerRankRecord>(sent);
}
std::vector<PowerRankRecord> tranHeroRank(const Json& sent) {
  return readList<PowerRankRecord>(sent);
}
}  // namespace DataTranslator

}  // namespace client
