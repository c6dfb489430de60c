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
  int cp = 1;
  std::optional<int> backgroundId;
  std::string defUsername;
  std::string atkUsername;  // the player when nobody is named
  std::optional<int> pkTimes;
  int point = 0;

  // The campaign: the newest stages that may be fought now, and whether they have been won.
  std::optional<StageId> maxForcesId, maxEliteForcesId;
  bool maxForcesIdSucc = false, maxEliteForcesIdSucc = false;
  int passStar = 0;
  std::int64_t soul = 0;    // martial souls
  bool seenBefore = false;  // the stage had been cleared already
  StageId lastEliteId;

  // The duel arena
  std::vector<PKRankOpponentRecord> playerList;
  std::optional<UserPKRankRecord> userPKRank;
  std::string isAward, isAward3, isAward5, isAward8;

  bool firstPass() const { return !seenBefore; }
  bool won() const { return result == FightOutcome::attackerWon; }
};
void fields(Fields& field, FightResultRecord& fight);

// How each member of a boss team fared.
struct BossFightReportRecord {
  struct Member {
    FightResultRecord fight;
    std::optional<HeroRecord> hero;
    std::string username;
    WireId playerId;
    bool status = false;  // leads the team
  };
  std::vector<Member> fightResultList;

  const FightResultRecord* ownFight() const;
};

// An older form of fights between players.
struct PvpFightResultRecord {
  std::optional<Drop> dropList;
  FightKind type = FightKind::none;
  FightOutcome result = FightOutcome::none;
  std::string reportData;
  std::string defUsername, atkUsername;
  WireId defUserId, atkUserId;
  bool atkType = false;  // the player attacked

  std::int64_t coin() const { return dropList ? dropList->copper : 0; }
};
void fields(Fields& field, PvpFightResultRecord& fight);

// Contests that the server has started.
struct FightActivityRecord {
  int type = 0;
  int isStart = 0;
  int isEnd = 0;
};
void fields(Fields& field, FightActivityRecord& activity);

namespace DataTranslator {
FightResultRecord tranFightResult(const Json& dt);
// The duel arena's results have the same form.
inline constexpr auto& tranPKRankFightResult = tranFightResult;
BossFightReportRecord tranFightReportList(const Json& rps);
PvpFightResultRecord tranPvpFightResult(const Json& sent);
std::vector<FightActivityRecord> tranFightActInfo(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

using StaticDataManager::getDemoFightReport;
using StaticDataManager::getTestFightReport;
inline constexpr auto& getFightEffect = StaticDataManager::getFightEffectRes;

// Books what the answer to a fight brought: rewards, and what its kind counts. Only a fight that
// took place does, whatever else a refusal carries.
void saveFightResult(int rc, const FightResultRecord& fight);

// The stamp of the latest question for a fight that the server has decided, where it says so.
void saveDecidedFight(std::string stamp);
const std::string& getDecidedFight();

void savePkGoldAward(std::int64_t ingots);
std::int64_t getPkGoldAward();  // of the last fight on the ladder
void saveBattleStartBOList(const Json& bsb);
const std::vector<FightActivityRecord>& getBattleStartBOList();
const FightActivityRecord* getBattleStartBOLisInfoByID(int type);

}  // namespace DataManager
}  // namespace client
