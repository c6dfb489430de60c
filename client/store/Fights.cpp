#include "client/store/Fights.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client {

const FightResultRecord* BossFightReportRecord::ownFight() const {
  const FightResultRecord* own = nullptr;
  for (const Member& member : fightResultList)
    if (member.playerId == DataManager::getUserInfo().playerId) own = &member.fight;
  return own;
}

FightResultRecord DataTranslator::tranFightResult(const Json& dt) {
  auto fight = readRecord<FightResultRecord>(dt);
  if (fight.atkUsername.empty()) fight.atkUsername = DataManager::getUserName();
  return fight;
}

BossFightReportRecord DataTranslator::tranFightReportList(const Json& rps) {
  BossFightReportRecord report;
  if (!rps.is_array()) return report;
  for (const Json& sent : rps) {
    auto& member = report.fightResultList.emplace_back();
    member.fight = tranFightResult(sent);
    Fields read = Fields::of(sent);
    read("hero", member.hero);
    read("un", member.username);
    read("pid", member.playerId);
    member.status = report.fightResultList.size() == 1;
  }
  return report;
}

namespace DataManager {
namespace {

// One wave counts for its stage when it is the stage's last.
void bookStage(const FightResultRecord& fight) {
  saveGroupIdMax(SceneType::normal, fight.maxForcesId, fight.maxForcesIdSucc);
  saveGroupIdMax(SceneType::elite, fight.maxEliteForcesId, fight.maxEliteForcesIdSucc);
  const auto* wave = getForcesById(fight.forcesId);
  if (!fight.won() || !wave || !wave->isLast) return;
  increaseFightTimes(wave->groupId);
  updateSceneGroupInfo(wave->groupId, fight.passStar);
  updatePassFlag(wave->groupId);
  passSceneAwardInfo(wave->sceneId);
}

void bookLadder(const FightResultRecord& fight) {
  if (fight.pkTimes) savePkTimes(*fight.pkTimes);
  if (fight.dropList) current().ladder.rankBefore = fight.dropList->ladderRankBefore;
}

void bookDuel(const FightResultRecord& fight) {
  if (fight.userPKRank) updateUserPKRank(*fight.userPKRank);
  if (fight.won()) updatePKRankPlayerList(fight.playerList);
}

}  // namespace

void saveFightResult(int rc, const FightResultRecord& fight) {
  const bool tookPlace = rc == 1000;
  // An award of an earlier challenge must not be told again.
  if (fight.type == FightKind::pkFight || (!tookPlace && fight.type == FightKind::none))
    savePkGoldAward(tookPlace && fight.dropList ? fight.dropList->gold : 0);
  if (!tookPlace) return;
  switch (fight.type) {
    case FightKind::battleFight:
      if (!fight.dropList) return;
      applyDrop(*fight.dropList);
      return bookStage(fight);
    case FightKind::roomFight:
    case FightKind::treasuryFight:
    case FightKind::towerFight:
    case FightKind::bossFight:
    case FightKind::resourceFight:
    case FightKind::expeditionFight:
      return applyDrop(fight.dropList.value_or(Drop()));
    case FightKind::pkFight:
      return bookLadder(fight);
    case FightKind::PKRankFight:
      return bookDuel(fight);
    default:  // contests keep their own books
      return;
  }
}

void saveDecidedFight(std::string stamp) { current().decidedFight = std::move(stamp); }
const std::string& getDecidedFight() { return current().decidedFight; }

void savePkGoldAward(std::int64_t ingots) { current().ladder.goldAward = ingots; }
std::int64_t getPkGoldAward() { return current().ladder.goldAward; }
void saveBattleStartBOList(const Json& bsb) {
  current().fightActivities = DataTranslator::tranFightActInfo(bsb);
}
const std::vector<FightActivityRecord>& getBattleStartBOList() { return current().fightActivities; }
const FightActivityRecord* getBattleStartBOLisInfoByID(int type) {
  return findBy(current().fightActivities, type, &FightActivityRecord::type);
}

}  // namespace DataManager

void fields(Fields& field, FightResultRecord& fight) {
  field("dr", fight.dropList);
  field("tp", fight.type);
  field("rf", fight.result);
  field("rp", fight.reportData);
  field("fid", fight.forcesId);
  field("cp", fight.cp, 1);
  field("bgid", fight.backgroundId);
  field("dun", fight.defUsername);
  field("aun", fight.atkUsername);
  field("pkt", fight.pkTimes);
  field("point", fight.point);
  field("mfid", fight.maxForcesId);
  field("mefid", fight.maxEliteForcesId);
  field("adf", fight.maxForcesIdSucc);
  field("eadf", fight.maxEliteForcesIdSucc);
  field("ps", fight.passStar);
  field("muh", fight.soul);
  field("ifs", fight.seenBefore);
  field("sefid", fight.lastEliteId);
  field("pls", fight.playerList);
  field("uaf", fight.userPKRank);
  field("iw", fight.isAward);
  field("iw3", fight.isAward3);
  field("iw5", fight.isAward5);
  field("iw8", fight.isAward8);
}
void fields(Fields& field, PvpFightResultRecord& fight) {
  field("dr", fight.dropList);
  field("tp", fight.type);
  field("rf", fight.result);
  field("rp", fight.reportData);
  field("dun", fight.defUsername);
  field("aun", fight.atkUsername);
  field("duid", fight.defUserId);
  field("auid", fight.atkUserId);
  field("at", fight.atkType);
}
void fields(Fields& field, FightActivityRecord& activity) {
  field("tp", activity.type);
  field("ist", activity.isStart);
  field("iet", activity.isEnd);
}

namespace DataTranslator {
PvpFightResultRecord tranPvpFightResult(const Json& sent) {
  return readRecord<PvpFightResultRecord>(sent);
}
std::vector<FightActivityRecord> tranFightActInfo(const Json& sent) {
  return readList<FightActivityRecord>(sent);
}
}  // namespace DataTranslator

}  // namespace client
