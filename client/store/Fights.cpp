#include "client/store/Fights.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

// One wave counts for its stage when it is the stage's last.
void bookStage(const FightResultRecord& fight, const Json& dt) {
  saveOpenGroups(dt, "mfid", "adf", "mefid", "eadf");
  const auto* wave = StaticDataManager::getForcesById(fight.forcesId);
  if (!fight.won() || !wave || !wave->isLast) return;
  increaseFightTimes(wave->groupId);
  updateSceneGroupInfo(wave->groupId, fight.passStar);
  updatePassFlag(wave->groupId);
  passSceneAwardInfo(wave->sceneId);
}

bool givesGems(FightKind kind) {
  return kind != FightKind::battleFight && kind != FightKind::roomFight &&
         kind != FightKind::treasuryFight;
}

}  // namespace

FightResultRecord tranFightResult(const Json& dt) {
  auto fight = readRecord<FightResultRecord>(dt);
  if (fight.atkUsername.empty()) fight.atkUsername = getUserName();
  return fight;
}

void saveFightResult(const FightResultRecord& fight, const Json& dt) {
  if (fight.dropList) {
    Drop drop = *fight.dropList;
    if (!givesGems(fight.type)) drop.gems.clear();
    applyDrop(drop);
  }
  switch (fight.type) {
    case FightKind::battleFight:
      bookStage(fight, dt);
      break;
    case FightKind::pkFight:
      savePkTimes(fight.pkTimes);
      current().ladder.goldAward = fight.dropList ? fight.dropList->gold : 0;
      if (fight.dropList) current().ladder.rankBefore = fight.dropList->ladderRankBefore;
      break;
    case FightKind::PKRankFight:
      if (fight.userPKRank) updateUserPKRank(*fight.userPKRank);
      if (fight.won()) updatePKRankPlayerList(fight.playerList);
      break;
    default:
      break;
  }
}

std::int64_t getPkGoldAward() {
  return current().ladder.goldAward;
}
void saveBattleStartBOList(const Json& bsb) {
  current().fightActivities = readList<FightActivityRecord>(bsb);
}
const FightActivityRecord* getBattleStartBOLisInfoByID(int type) {
  return findBy(current().fightActivities, type, &FightActivityRecord::type);
}

}  // namespace client::DataManager
