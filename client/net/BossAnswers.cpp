#include "client/net/OlderAnswers.h"
#include "client/store/Fights.h"
#include "client/store/Profile.h"
#include "client/store/older/BossTeams.h"

namespace client {
namespace {

using engine::json::at;
using engine::json::small;

constexpr auto succeeded = OlderAnswer::succeeded;
constexpr auto always = OlderAnswer::always;

void bosses(const Json& dt) {
  auto list = readList<BossRecord>(at(dt, "ubis"));
  for (BossRecord& boss : list) boss.ex = small(dt, "ex");
  DataManager::saveBossListData(std::move(list));
}

// They come and go together.
void existence(const Json& ex) {
  for (BossRecord& boss : DataManager::sections::bosses().bosses) boss.ex = readRecord<int>(ex);
}

// {times, cool-down} under the number of each boss's scene.
void counts(const Json& dt) {
  constexpr int firstScene = 50000;
  for (BossRecord& boss : DataManager::sections::bosses().bosses) {
    const Json& sent = at(dt, std::to_string(firstScene + boss.mapId()));
    if (sent.is_null()) continue;
    boss.times = small(sent, "ts");
    boss.cd = engine::json::whole(sent, "cd");
  }
}

void team(const Json& dt) { DataManager::saveBossTeamData(DataTranslator::tranTeamData(dt)); }

void memberGone(const Json& dt) {
  DataManager::removeBossTeamMember(WireId(at(dt, "pid")), WireId(at(dt, "cid")));
}
void thrownOut(const Json& playerId) {
  DataManager::removeBossTeamMember(WireId(playerId));
  if (WireId(playerId).text() == DataManager::getUserPlayerId()) DataManager::cleanBossTeamData();
}

void teams(const Json& dt) {
  switch (small(dt, "st")) {
    case 1:
      return DataManager::addBossTeam(at(dt, "bt"));
    case 2:
      return DataManager::updateBossTeam(at(dt, "bt"));
    case 3:
      return DataManager::removeBossTeam(small(dt, "tid"));
  }
}

void ownFight(const Json& rps) {
  const auto report = DataTranslator::tranFightReportList(rps);
  if (const auto* own = report.ownFight()) DataManager::saveFightResult(DATA_SUCC, *own);
}

constexpr OlderAnswer rows[] = {
    {"Boss.getUserBossRq", succeeded, nullptr, bosses},
    {"Boss.createTeamRq", succeeded, nullptr, team},
    {"Boss.quickStartRq", succeeded, nullptr, team},
    {"Boss.joinTeamRq", succeeded, nullptr, team},
    {"Boss.quickSwappingRq", succeeded, nullptr, team},
    {"Boss.getTeamsRq", always, "bts",
     [](const Json& part) {
       DataManager::saveBossTeamList(DataTranslator::tranBossTeamList(part));
     }},
    {"Boss.kickoutTeamMemberRq", succeeded, "pid",
     [](const Json& playerId) { DataManager::removeBossTeamMember(WireId(playerId)); }},
    {"Boss.pushAppear", always, "ex", existence},
    {"Boss.pushDisappear", always, "ex", existence},
    {"Boss.pushUserBoss", succeeded, nullptr, counts},
    {"Boss.pushJoinTeam", always, nullptr,
     [](const Json& dt) { DataManager::addBossTeamMember(DataTranslator::tranTeamMember(dt)); }},
    {"Boss.pushExitTeam", always, nullptr, memberGone},
    {"Boss.pushKickoutTM", always, "pid", thrownOut},
    {"Boss.pushUpdatedTeamInfo", always, nullptr, teams},
    {"Boss.pushFightResult", succeeded, "rps", ownFight},
};

}  // namespace

std::span<const OlderAnswer> bossAnswers() { return rows; }

}  // namespace client
