#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "client/tables/StaticTables.h"

// What is looked up in the static tables. Rows never change, so look-ups hand them out as they are;
// a pointer is null, and a list empty, when there is no such row or no such file.
namespace client::StaticDataManager {

StaticTables& tables();

// Reads what the campaign needs, while the loading bar runs: the waves once, their drops anew.
void init();
inline void loadForces() {
  tables().stages();
}
inline void loadForcesDrop() {
  tables().forcesDrops.reload();
}

// Players

std::int64_t getExpByUserLevel(int level);  // -1 when there is no such level
int getExpByPowerMax(int userLevel);        // the stamina cap, 0 when there is no such level
int getHeroMaxLevelByUserLevel(int userLevel);
int getBattleNumByUserLevel(int userLevel);  // heroes that may fight
// The first level that lets so many heroes fight.
const StaticUserLevelRecord* getBattleCardLevel(int heroes);
// Levels beyond the highest have the highest one's rights.
const StaticVipLevelRecord& getVipByLevel(int vipLevel);
int getVipMaxLevel();  // -1 when no level is listed, 0 without the file
inline const std::vector<const StaticGiftbagRecord*>& getSystemGiftbagByType(int type) {
  return tables().giftBags.all(type);
}
const StaticGiftbagRecord* getVipGiftbag(int vipLevel);
inline const std::vector<StaticGiftbagDropToolRecord>& getGiftbagDropTool() {
  return tables().giftBagContents.rows();
}
std::vector<ItemRef> getGiftbagItems(GiftBagId bag);  // what one bag holds

// Heroes

inline const StaticHeroRecord* getHeroBySystemHeroId(HeroRowId id) {
  return tables().heroes.find(id);
}
std::optional<int> getHeroColorBySystemHeroId(HeroRowId id);
// The character in its lowest quality.
inline const StaticHeroRecord* getHeroByHeroId(CharacterId id) {
  return tables().heroesByCharacter.first(id.value);
}
HeroRowId getSystemHeroIdByHeroFragmentId(int fragmentId);
inline const StaticHeroUpgradeRecord* getHeroUpgradesById(HeroRowId id) {
  return tables().heroUpgrades.find(id);
}
inline const std::vector<const StaticCombinationSkillRecord*>& getHeroCombinationSkillList(
    CharacterId id) {
  return tables().relations.all(id.value);
}
const StaticCombinationSkillRecord* getOneHeroCombinationSkill(CharacterId id, int skillId);
inline const StaticHeroStageLimitRecord* getHeroStageLimit(CharacterId id) {
  return tables().heroStageLimits.first(id.value);
}
inline const StaticHeroStageRecord* getHeroStageList(int career, int stage) {
  return tables().heroStages.first(stageKey(career, stage));
}
inline const StaticHeroStageWasteRecord* getHeroStageWaste(int firstStage, int currentStage) {
  return tables().heroStageWastes.first(stageKey(firstStage, currentStage));
}
std::int64_t getExpByHeroLevel(int level);  // -1 when there is no such level
inline const std::vector<StaticHeroNodeRecord>& getHeroUpgradeAddProp() {
  return tables().heroNodes.rows();
}
inline const std::vector<StaticHeroNodeToolRecord>& getHeroUpgradeTool() {
  return tables().heroNodeTools.rows();
}
inline const std::vector<StaticMeridianUpgradeRecord>& getHeroMeridianUpgradeInfoList() {
  return tables().meridianLevels.rows();
}
inline const std::vector<StaticMeridianOpenRecord>& getHeroMeridianOpenInfoList() {
  return tables().meridians.rows();
}

// Skills and effects

inline const StaticSkillRecord* getSkill(SkillId id) {
  return tables().skills.find(id);
}
inline const StaticSkillEffectRecord* getSkillEffect(int skillEffectId) {
  return tables().skillEffects.find(skillEffectId);
}
inline const StaticEffectRecord* getEffect(int effectId) {
  return tables().effects.find(effectId);
}
inline const StaticEffectResRecord* getFightEffectRes(int effectId) {
  return tables().fightEffects.find(effectId);
}
inline const StaticEffectResRecord* getUIEffectRes(int effectId) {
  return tables().uiEffects.find(effectId);
}

// Things

inline const StaticToolRecord* getToolById(int toolId) {
  return tables().tools.find(toolId);
}
inline const StaticStoneRecord* getStoneById(GemId id) {
  return tables().stones.find(id);
}
// What opens each step of the gem altar.
inline const std::vector<StaticStoneStepPriceRecord>& getStoneStepOpenPrice() {
  return tables().stoneSteps.rows();
}
inline const StaticFragmentRecord* getFragmentById(int fragmentId) {
  return tables().fragments.find(fragmentId);
}
const StaticFragmentRecord* getFragmentByMergeId(int targetId);
inline const StaticEquipmentRecord* getEquipmentBySystemEquipId(EquipRowId id) {
  return tables().equipment.find(id);
}
inline const std::vector<StaticEquipmentRecord>& getEquipmentDic() {
  return tables().equipment.rows();
}
inline const std::vector<const StaticEquipUpgradeToolRecord*>& getEquipUpgradeToolBy(
    EquipRowId id) {
  return tables().equipUpgradeTools.all(id.value);
}
// The last of them.
inline const StaticEquipUpgradeToolRecord* getSystemEquipUpgradeToolBy(EquipRowId id) {
  return tables().equipUpgradeTools.find(id);
}
inline const std::vector<StaticRefineSoulRecord>& loadSystemRefineSoulData() {
  return tables().refineSoul.rows();
}

// The campaign

inline const StaticSceneRecord* getSceneById(ChapterId id) {
  return tables().scenes.find(id);
}
// By their ids, up to the last one that is wanted.
std::vector<const StaticSceneRecord*> getSceneList(SceneType type,
                                                   std::optional<ChapterId> last = std::nullopt);
ChapterId getSceneId(StageId stage);
inline const StaticForcesRecord* getForcesById(WaveId id) {
  return tables().forces.find(id);
}
const StaticForcesGroupRecord* getForcesGroup(StageId id);
// In the order of the file: the last stage first.
const std::vector<const StaticForcesGroupRecord*>& getForcesGroupListBySceneId(ChapterId id);
inline const std::vector<const StaticForcesDropRecord*>& getForcesDrop(StageId stage) {
  return tables().forcesDrops.all(stage.value);
}
inline const StaticScenePositionRecord* getScenePosition(ChapterId id) {
  return tables().scenePositions.find(id);
}

// Dungeons, contests and catalogues

inline const StaticExpeditionBoxRecord* getExpeditionBox(int stage) {
  return tables().expeditionBoxes.first(stage);
}
inline const std::vector<StaticPkRankScoreRecord>& getPkRankScore() {
  return tables().pkRankScores.rows();
}
inline const std::vector<StaticContestRewardRecord>& getSystemContestReward() {
  return tables().contestRewards.rows();
}
inline const std::vector<const StaticBestTeamRecord*>& loadBestTeamList(int teamId) {
  return tables().bestTeams.all(teamId);
}

// Texts and reports

// The announcements: a newer file in the writable folder takes the place of the shipped ones.
inline const std::vector<StaticNewsRecord>& getLatestNews() {
  return tables().news();
}
// Family names and single signs.
std::vector<std::vector<std::string>> nameParts();
// A whole fight as the server would send it, as JSON text.
std::optional<std::string> getTestFightReport();
std::optional<std::string> getDemoFightReport();

// Tables that no screen reads any more, or none yet

inline const std::vector<StaticPassiveSkillRecord>& getSystemPassiveSkill() {
  return tables().older.passiveSkills.rows();
}
inline const StaticSkillUpgradeRecord* getSystemSkillUpgrade(int skillGroupId) {
  return tables().older.skillUpgrades.find(skillGroupId);
}
inline const std::vector<StaticSkillGroupRecord>& getSystemSkillGroup() {
  return tables().older.skillGroups.rows();
}
inline const std::vector<StaticRegenerateFilterRecord>& getSystemRegenerateFilter() {
  return tables().older.rebirths.rows();
}
std::vector<const StaticDeifyNodeRecord*> getSystemDeifyNodeUnderLevel(CharacterId id, int level);
inline const std::vector<StaticToolExchangeRecord>& getToolExchange() {
  return tables().older.toolExchanges.rows();
}
inline const RankScoreRecord* getRankScore(int rank) {
  return tables().older.rankScores.find(rank);
}
// Prices of the three shops, each for its first, second and later times.
std::array<std::span<const StaticMallRefreshPriceRecord>, 3> loadMysteryMallRefreshPrice();
inline const std::vector<StaticActivityTaskRecord>& getEventsActLevel() {
  return tables().older.activityTasks.rows();
}
inline const std::vector<StaticActivityTaskRewardRecord>& getEventsTaskReward() {
  return tables().older.activityTaskRewards.rows();
}
inline const std::vector<const StaticGiftbagRecord*>& getGetOnlineAwardInfo() {
  return getSystemGiftbagByType(StaticGiftbagRecord::online);
}
inline const std::vector<const StaticDiagramRecord*>& getDiagram(int type) {
  return tables().older.diagrams.all(type);
}
inline const StaticTowerStageRecord* getSystemTowerStageByStage(int stage) {
  return tables().older.towerStages.find(stage);
}
const StaticTowerStageRecord* getSystemTowerStageByIndex(int index);
inline const StaticTowerMapRecord* getSystemTowerMap(int towerMapId) {
  return tables().older.towerMap(towerMapId);
}
std::string getComplexLang(const std::string& simplified);  // "" when it is not known
inline const std::vector<StaticRaidersRecord>& getRaiders() {
  return tables().older.raiders.rows();
}
inline const StaticRaidersRecord* getRaidersItemById(int raidersid) {
  return tables().older.raiders.find(raidersid);
}
inline const std::vector<StaticSecretaryRecord>& getSecretary() {
  return tables().older.secretaries.rows();
}
inline const std::vector<StaticEventRecord>& getEvents() {
  return tables().older.events.rows();
}

}  // namespace client::StaticDataManager
