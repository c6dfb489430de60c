#include "client/store/older/BossTeams.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client {

std::string BossTeamRecord::teamNum() const { return fmt::format("{}/{}", members, teamMaxNum); }

bool TeamRecord::captainIsMe() const {
  const auto* captain = findBy(members, true, &TeamMemberRecord::isCaptain);
  return captain && captain->playerId.text() == DataManager::getUserPlayerId();
}
void TeamRecord::setCaptain(const WireId& playerId) {
  for (TeamMemberRecord& member : members) member.isCaptain = member.playerId == playerId;
}

std::optional<TeamRecord> DataTranslator::tranTeamData(const Json& dt) {
  const Json& sent = engine::json::at(dt, "bs");
  if (!sent.is_array()) return std::nullopt;
  TeamRecord team{readList<TeamMemberRecord>(sent)};
  // Of several that are marked the last one leads.
  WireId captain;
  for (const TeamMemberRecord& member : team.members)
    if (member.isCaptain) captain = member.playerId;
  team.setCaptain(captain);
  return team;
}

namespace DataManager {

BossState& sections::bosses() { return current().bosses; }

namespace {
BossState& state() { return sections::bosses(); }
}  // namespace

void cleanBossData() { state().boss = nullptr; }
void cleanBossListData() { state().bosses.clear(); }
const BossRecord* getBossListDataByMapID(int mapId) {
  return findBy(getBossListData(), mapId, &BossRecord::mapId);
}

void cleanBossTeamList() { state().teams.clear(); }
void addBossTeam(const Json& bt) {
  state().teams.insert(state().teams.begin(), DataTranslator::tranBossTeamData(bt));
}
void updateBossTeam(const Json& bt) {
  auto now = DataTranslator::tranBossTeamData(bt);
  if (auto* held = findBy(state().teams, now.teamId, &BossTeamRecord::teamId))
    *held = std::move(now);
}
void removeBossTeam(int teamId) {
  std::erase_if(state().teams, [&](const BossTeamRecord& team) { return team.teamId == teamId; });
}

void cleanBossTeamData() { state().team.reset(); }
void addBossTeamMember(TeamMemberRecord member) {
  if (state().team) state().team->members.push_back(std::move(member));
}
void removeBossTeamMember(const WireId& playerId, const WireId& newCaptain) {
  auto& team = state().team;
  if (!team) return;
  std::erase_if(team->members,
                [&](const TeamMemberRecord& member) { return member.playerId == playerId; });
  if (newCaptain) team->setCaptain(newCaptain);
}

}  // namespace DataManager

void fields(Fields& field, BossRecord& boss) {
  field("ex", boss.ex);
  field("fid", boss.forcesId);
  field("ts", boss.times);
  field("mt", boss.maxTimes);
  field("cd", boss.cd);
  field("bdt", boss.bossDisappearTime);
}
void fields(Fields& field, BossTeamRecord& team) {
  field("tid", team.teamId);
  field("cn", team.captainName);
  field("cl", team.captainLv);
  field("cp", team.captainPower);
  field("mn", team.members);
  field("mmn", team.teamMaxNum);
  field("cid", team.captainId);
  field("hrl", team.heroList);
}
void fields(Fields& field, TeamMemberRecord& member) {
  field("tid", member.teamId);
  field("ic", member.isCaptain);
  field("pid", member.playerId);
  field("un", member.userName);
  field("ul", member.userLevel);
  field("po", member.power);
  field("hls", member.heroes);
}

namespace DataTranslator {
BossRecord tranBossData(const Json& sent) { return readRecord<BossRecord>(sent); }
BossTeamRecord tranBossTeamData(const Json& sent) { return readRecord<BossTeamRecord>(sent); }
std::vector<BossTeamRecord> tranBossTeamList(const Json& sent) {
  return readList<BossTeamRecord>(sent);
}
TeamMemberRecord tranTeamMember(const Json& sent) { return readRecord<TeamMemberRecord>(sent); }
}  // namespace DataTranslator

namespace DataManager {
void saveBossData(Json value) { sections::bosses().boss = std::move(value); }
const Json& getBossData() { return sections::bosses().boss; }
void saveBossListData(std::vector<BossRecord> value) {
  sections::bosses().bosses = std::move(value);
}
const std::vector<BossRecord>& getBossListData() { return sections::bosses().bosses; }
void saveBossTeamList(std::vector<BossTeamRecord> value) {
  sections::bosses().teams = std::move(value);
}
const std::vector<BossTeamRecord>& getBossTeamList() { return sections::bosses().teams; }
void saveBossTeamData(std::optional<TeamRecord> value) {
  sections::bosses().team = std::move(value);
}
const std::optional<TeamRecord>& getBossTeamData() { return sections::bosses().team; }
}  // namespace DataManager

}  // namespace client
