#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/store/HeroListSorter.h"
#include "client/store/Record.h"

// The bosses that roam the maps, and the teams that gather against them. No screen shows them yet.
namespace client {

struct BossRecord {
  int ex = 0;
  WaveId forcesId;
  int times = 0;  // that it was sealed
  int maxTimes = 0;
  std::int64_t cd = 0;  // server's times
  std::int64_t bossDisappearTime = 0;

  bool existing() const { return ex == 2; }
  int mapId() const { return forcesId.value % 10000; }
};
void fields(Fields& field, BossRecord& boss);

// A team that others may join.
struct BossTeamRecord {
  int teamId = 0;
  std::string captainName;
  int captainLv = 0;
  std::int64_t captainPower = 0;
  int members = 0;
  int teamMaxNum = 0;
  WireId captainId;
  std::vector<HeroRecord> heroList;  // the captain's

  std::string teamNum() const;  // "3/5"
};
void fields(Fields& field, BossTeamRecord& team);

struct TeamMemberRecord {
  int teamId = 0;
  bool isCaptain = false;
  WireId playerId;
  std::string userName;
  int userLevel = 0;
  std::int64_t power = 0;
  std::vector<HeroRecord> heroes;

  HeroList heroList() const { return shownHeroes(heroes); }
};
void fields(Fields& field, TeamMemberRecord& member);

// The team that the player is in.
struct TeamRecord {
  std::vector<TeamMemberRecord> members;

  bool captainIsMe() const;
  void setCaptain(const WireId& playerId);  // and nobody else
};

struct BossState {
  Json boss;  // as sent
  std::vector<BossRecord> bosses;
  std::optional<TeamRecord> team;
  std::vector<BossTeamRecord> teams;
};

namespace DataTranslator {
BossRecord tranBossData(const Json& sent);
BossTeamRecord tranBossTeamData(const Json& sent);
std::vector<BossTeamRecord> tranBossTeamList(const Json& sent);
TeamMemberRecord tranTeamMember(const Json& sent);
std::optional<TeamRecord> tranTeamData(const Json& dt);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
BossState& bosses();
}

void saveBossData(Json value);
const Json& getBossData();
void cleanBossData();
void saveBossListData(std::vector<BossRecord> value);
const std::vector<BossRecord>& getBossListData();
void cleanBossListData();
const BossRecord* getBossListDataByMapID(int mapId);

void saveBossTeamList(std::vector<BossTeamRecord> value);
const std::vector<BossTeamRecord>& getBossTeamList();
void cleanBossTeamList();
void addBossTeam(const Json& bt);  // which comes first
void updateBossTeam(const Json& bt);
void removeBossTeam(int teamId);

void saveBossTeamData(std::optional<TeamRecord> value);
const std::optional<TeamRecord>& getBossTeamData();
void cleanBossTeamData();
void addBossTeamMember(TeamMemberRecord member);
// When the captain leaves, somebody else takes over.
void removeBossTeamMember(const WireId& playerId, const WireId& newCaptain = {});

}  // namespace DataManager
}  // namespace client
