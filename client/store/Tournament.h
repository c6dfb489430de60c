#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// The daily tournament.
namespace client {

struct ContestRankRecord {
  std::string username;
  int rank = 0;
  int vipLevel = 0;
  int userLevel = 0;
  HeroRecord userHero;
};
void fields(Fields& field, ContestRankRecord& row);

struct ContestRewardRecord {
  struct Round {
    int reward = 0;
    int id = 0;
    int flag = 0;  // how far it is from being claimed
    std::vector<ItemRef> toolList;
  };
  int rounds = 0;
  std::int64_t endTime = 0;
  std::int64_t cd = 0;
  std::vector<Round> rewardList;
};
void fields(Fields& field, ContestRewardRecord::Round& round);
void fields(Fields& field, ContestRewardRecord& reward);

struct ContestUserInfo {
  std::string nickname;
  WireId playerId;
  int level = 0;
  std::vector<HeroRecord> heroes;

  HeroList heroList() const { return shownHeroes(heroes); }
};
void fields(Fields& field, ContestUserInfo& player);

struct ArenaTip {
  int type = 0;
  std::string msg;
};
void fields(Fields& field, ArenaTip& tip);

// One of the 32 places. Their order is that of the bracket.
struct ContestPlayerRecord {
  int place = 0;  // its number, by which bets name it
  int group = 0;
  int lostIn = 0;  // the round that knocked him out; above the latest one: he still fights
  HeroRowId hero;  // who stands for him; none: the place is free
  std::string name;

  bool isFree() const { return !hero; }
};
void fields(Fields& field, ContestPlayerRecord& player);

struct ContestOpponentRecord {
  std::string name;
  int level = 0;
  std::int64_t power = 0;
  int card = 0;
};
void fields(Fields& field, ContestOpponentRecord& opponent);

struct ContestStatusRecord {
  enum class Phase { closed = 0, signUp = 1, groups = 2, finals = 3 };
  enum class Part { none = 0, outside = 1, holder = 2, fighter = 3 };  // what the player is in it
  enum class Fight { none = 0, won = 1, lost = 2 };

  std::optional<Phase> phase;
  std::int64_t phaseEnds = 0;  // by the server's clock; 0: not told
  std::string nextPhase;
  int round = 0;  // the latest that has been fought: 1 to 3 in the groups, 4 and 5 in the finals
  std::vector<ContestPlayerRecord> players;

  // The sign-up
  Part part = Part::none;
  int taken = 0;  // of the places
  std::string bestPlace, message;
  Fight fight = Fight::none;  // the player's latest for a place, and against whom
  std::optional<ContestOpponentRecord> opponent;
  std::int64_t coolDownEnds = 0;  // after a lost one

  bool betsOpen = false;
  int backed = -1;  // the place on which the player has bet; below 0: none

  bool isOver() const { return round >= 5; }
};
void fields(Fields& field, ContestStatusRecord& status);

// A fight of the player that is over.
struct ContestHistoryRecord {
  bool won = false;
  std::string time, stage, opponent;
};
void fields(Fields& field, ContestHistoryRecord& fight);

struct TournamentState {
  std::optional<ArenaTip> tip;  // to be shown once
  ContestStatusRecord status;
};

namespace DataTranslator {
std::vector<ContestRankRecord> tranContestRank(const Json& sent);
ContestRewardRecord tranContestReward(const Json& sent);
ContestUserInfo tranContestUserInfo(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
TournamentState& tournament();
}
void saveArenaTips(const Json& sent);
const std::optional<ArenaTip>& getArenaTips();
void checkedArenaTips();  // it has been shown

// Without a phase the one before goes on, as it was told.
void saveContestStatus(const Json& sent);
const ContestStatusRecord& getContestStatus();

// What its places are worth, in words.
inline constexpr auto& getSystemContestRewardList = StaticDataManager::getSystemContestReward;

}  // namespace DataManager
}  // namespace client
