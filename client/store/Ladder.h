#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Heroes.h"
#include "client/store/Record.h"

// The ladder, on which players take each other's places.
namespace client {

struct UserPkInfoRecord {
  int pkTimes = 0;  // challenges left
  int bestRank = 0;
  int score = 0;
  int totalRank = 0;  // 1: the first of all
  int groupRank = 0;
  int buyTimes = 0;  // challenges bought today
  int buyTimesMoney = 0;
  int gainRep = 0;  // prestige that the next challenge gains
  int ig = -1;      // the group's reward; 0: it can be claimed
};

// An opponent, or a row of the ranking.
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
void fields(Fields& field, PkPlayerRecord& player);

// One of the ten best, of a group or of all.
struct PkGroupPlayerRecord {
  std::string nickname;
  WireId playerId;
  int score = 0;
  int totalRank = 0;
  int groupRank = 0;
  int level = 0;
  int vipLevel = 0;
  std::vector<HeroRecord> heroes;

  int rankScore() const;  // what beating the player gives
  HeroList heroList() const;
};
void fields(Fields& field, PkGroupPlayerRecord& player);

// A group, and who leads it.
struct PkGroupRecord {
  int groupId = 0;
  std::string nickname;
};
void fields(Fields& field, PkGroupRecord& group);

struct PkAwardLogRecord {
  std::string nickname;
  int gold = 0;
  int groupRank = 0;
  std::vector<ItemRef> list;
};
void fields(Fields& field, PkAwardLogRecord& award);

// An entry of the hall that leads to all contests.
struct PvpModeRecord {
  int id = 0;
  bool open = true;
};

struct LadderState {
  UserPkInfoRecord info;
  int rankBefore = 0;          // of the last fight
  std::int64_t goldAward = 0;  // for a new best place
  int page = 0;                // 1: challenges within the group, 2: among all
};

namespace DataTranslator {
std::vector<PkPlayerRecord> tranPkPlayers(const Json& sent);
std::vector<PkGroupPlayerRecord> tranPkGroupTen(const Json& sent);
std::vector<PkGroupRecord> tranPkGroups(const Json& sent);
std::vector<PkAwardLogRecord> tranPkAwardLog(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

constexpr int MAX_RANK = 3000;  // players behind it are worth as much as the one who holds it

namespace sections {
LadderState& ladder();
UserPkInfoRecord& standing();
}  // namespace sections

void saveUserPkInfo(const Json& pkif);
const UserPkInfoRecord& getUserPKInfo();
int getRank();
int getGroupRank();
int getUserPKBestRank();
int getGainRep();
void savePkTimes(int value);
int getPkTimeLimit();
void saveBuyPkTimes(int value);
int getBuyPkTimes();
void saveUserPkAwardInfo(int value);
int getPKAward();

void saveUserPKPreRank(int value);
int getUserPKPreRank();
void setPkPage(int value);
int getPkPage();

int getGroupRankId();  // of the player's level; below 1: not yet in a group
std::string getGroupName(int group);
// What beating the player at that place gives; 0 when there is no such place.
int getRankScore(int rank);
// Ingots and prestige for holding a place.
std::pair<int, int> getPkRankScore(int rank);

std::array<PvpModeRecord, 4> getPvpConfig();

}  // namespace DataManager
}  // namespace client
