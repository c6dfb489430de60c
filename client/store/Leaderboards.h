#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// Who is best at what: the ten leaderboards of the ranking screen, and an older set of seven.
namespace client {

enum class RankType {
  transcript = 1,  // campaign stars
  elite = 2,
  story = 3,
  chiliarch = 4,  // points mode
  athletics = 5,
  hero = 6,
  total = 7,
  level = 8,
  vip = 9,
  recharge = 10,
};

struct LevelRankRecord {
  int rankNum = 0;
  std::int64_t level = 0;  // whatever the ranking is by
  std::string userName;
  int vipLevel = 0;
  std::string heroName;
};
void fields(Fields& field, LevelRankRecord& row);

enum class TopRankType { power = 1, wealth, forces, attack, defence, life, heroColor };

// A row of any of the seven; each of them fills its own part. Heroes have their attributes.
struct TopRankRecord {
  int rank = 0;
  std::string username;
  std::int64_t power = 0;
  std::string wins;  // per cent
  std::int64_t copper = 0;
  int passCount = 0;  // stages

  HeroRowId systemHeroId;
  int imgId = 0;
  std::string heroName;
  int level = 0;
  int life = 0;
  int physicalDefense = 0;
  int physicalAttack = 0;

  std::string winPercent() const;
  std::string icon() const;
  int color() const;
};
void fields(Fields& field, TopRankRecord& row);

// Players by their whole strength, or by their strongest hero.
struct PowerRankRecord {
  int rankNum = 0;
  std::int64_t power = 0;
  std::string userName;
  int vipLevel = 0;
  HeroRowId systemHeroId;
  std::string userHeroName;
};
void fields(Fields& field, PowerRankRecord& row);

struct LeaderboardState {
  struct Board {
    int ownRank = 0;
    std::vector<LevelRankRecord> rows;
  };
  std::array<Board, 10> boards;                        // by their types
  std::array<std::vector<TopRankRecord>, 7> topRanks;  // by theirs
};

namespace DataTranslator {
std::vector<LevelRankRecord> tranLevelRank(const Json& sent);
std::vector<PowerRankRecord> tranTotalPower(const Json& sent);
std::vector<PowerRankRecord> tranHeroRank(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

void saveRankList(const Json& dt);  // of the type that it names
int getUserCurrentRank(RankType type);
const std::vector<LevelRankRecord>& getRankList(RankType type);

void saveTopRankInfo(const Json& dt);  // all seven
const std::vector<TopRankRecord>& getTopRankInfo(TopRankType type);

}  // namespace DataManager
}  // namespace client
