#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/store/Record.h"

// The ladder, on which players take each other's places, and the leaderboards.
namespace client {

struct UserPkInfoRecord {
  int pktimes = 0;  // challenges left
  int bestRank = 0;
  int score = 0;
  int totalRank = 0;
  int groupRank = 0;
  int buyTimes = 0;
  int buyTimesMoney = 0;
  int gainRep = 0;  // prestige that the next challenge gains
};

struct PkPlayerRecord {
  std::string nickname;
  int level = 0;
  WireId playerId;
  int totalRank = 0;
  int score = 0;
  int vipLevel = 0;
  int imgId = 0;
  int color = 0;
  std::int64_t strength = 0;
};
template <class Visitor>
void fields(Visitor& field, PkPlayerRecord& player) {
  field("nn", player.nickname);
  field("lv", player.level);
  field("pid", player.playerId);
  field("rk", player.totalRank);
  field("sc", player.score);
  field("vl", player.vipLevel);
  field("img", player.imgId, 101);
  field("cor", player.color);
  field("att", player.strength);
}

enum class RankType {
  transcript = 1,  // campaign stars
  elite = 2,
  story = 3,
  chiliarch = 4,  // points mode
  total = 5,
  hero = 6,
  athletics = 7,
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
template <class Visitor>
void fields(Visitor& field, LevelRankRecord& row) {
  field("rk", row.rankNum);
  field("vl", row.level);
  field("un", row.userName);
  field("vp", row.vipLevel);
  field("nn", row.heroName);
}

struct Leaderboard {
  int ownRank = 0;
  std::vector<LevelRankRecord> rows;
};

struct LadderState {
  UserPkInfoRecord info;
  int rankBefore = 0;          // of the last fight
  std::int64_t goldAward = 0;  // for a new best place
  int page = 0;
  std::map<RankType, Leaderboard> leaderboards;
};

namespace DataManager {

void saveUserPkInfo(const Json& pkif);
const UserPkInfoRecord& getUserPKInfo();
void savePkTimes(int left);
void saveBuyPkTimes(int bought);
int getUserPKPreRank();
// Ingots and prestige for holding a place.
std::pair<int, int> getPkRankScore(int rank);

void saveRankList(const Json& dt);
const Leaderboard& getRankList(RankType type);

}  // namespace DataManager
}  // namespace client
