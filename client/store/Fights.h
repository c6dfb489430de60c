#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/store/DuelArena.h"
#include "client/store/Items.h"

// What the server says about a fight that it has decided.
namespace client {

enum class FightKind {
  none = 0,
  battleFight = 1,
  pkFight = 2,
  towerFight = 3,
  bossFight = 4,
  PKRankFight = 5,
  arenaFight = 9,
  roomFight = 10,
  treasuryFight = 11,
  resourceFight = 12,
  expeditionFight = 13,
  thousandFight = 14,
};
constexpr bool isPvp(FightKind kind) {
  return kind == FightKind::pkFight || kind == FightKind::PKRankFight ||
         kind == FightKind::arenaFight || kind == FightKind::resourceFight;
}

enum class FightOutcome { none = 0, attackerWon = 1, draw = 2, defenderWon = 3 };

struct FightResultRecord {
  std::optional<Drop> dropList;
  FightKind type = FightKind::none;
  FightOutcome result = FightOutcome::none;
  std::string reportData;  // the whole fight, as JSON text
  WaveId forcesId;
  std::optional<int> backgroundId;
  std::string defUsername;
  std::string atkUsername;  // the player when nobody is named
  int pkTimes = 0;
  int point = 0;
  int passStar = 0;
  bool seenBefore = false;  // the stage had been cleared already
  StageId lastEliteId;

  // The duel arena
  std::vector<PKRankOpponentRecord> playerList;
  std::optional<UserPKRankRecord> userPKRank;
  std::string isAward3, isAward5, isAward8;

  bool firstPass() const { return !seenBefore; }
  bool won() const { return result == FightOutcome::attackerWon; }
};
template <class Visitor>
void fields(Visitor& field, FightResultRecord& fight) {
  field("dr", fight.dropList);
  field("tp", fight.type);
  field("rf", fight.result);
  field("rp", fight.reportData);
  field("fid", fight.forcesId);
  field("bgid", fight.backgroundId);
  field("dun", fight.defUsername);
  field("aun", fight.atkUsername);
  field("pkt", fight.pkTimes);
  field("point", fight.point);
  field("ps", fight.passStar);
  field("ifs", fight.seenBefore);
  field("sefid", fight.lastEliteId);
  field("pls", fight.playerList);
  field("uaf", fight.userPKRank);
  field("iw3", fight.isAward3);
  field("iw5", fight.isAward5);
  field("iw8", fight.isAward8);
}

// Contests that the server has started.
struct FightActivityRecord {
  int type = 0;
  int isStart = 0;
  int isEnd = 0;
};
template <class Visitor>
void fields(Visitor& field, FightActivityRecord& activity) {
  field("tp", activity.type);
  field("ist", activity.isStart);
  field("iet", activity.isEnd);
}

namespace DataManager {

FightResultRecord tranFightResult(const Json& dt);
// Books what a fight brought: rewards, and what its kind counts.
void saveFightResult(const FightResultRecord& fight, const Json& dt);

std::int64_t getPkGoldAward();  // of the last fight on the ladder
void saveBattleStartBOList(const Json& bsb);
const FightActivityRecord* getBattleStartBOLisInfoByID(int type);

}  // namespace DataManager
}  // namespace client
