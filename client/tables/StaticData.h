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
void loadForces();
void loadForcesDrop();

// Players

std::int64_t getExpByUserLevel(int level);  // -1 when there is no such level
int staminaLimit(int userLevel);            // the stamina cap, 0 when there is no such level
int getHeroMaxLevelByUserLevel(int userLevel);
int getBattleNumByUserLevel(int userLevel);  // heroes that may fight
// The first level that lets so many heroes fight.
const StaticUserLevelRecord* getBattleCardLevel(int heroes);
// Levels beyond the highest have the highest one's rights.
const StaticVipLevelRecord& getVipByLevel(int vipLevel);
int getVipMaxLevel();  // -1 when no level is listed, 0 without the file
const std::vector<const StaticGiftbagRecord*>& getSystemGiftbagByType(int type);
const StaticGiftbagRecord* getVipGiftbag(int vipLevel);
const std::vector<StaticGiftbagDropToolRecord>& getGiftbagDropTool();
std::vector<ItemRef> getGiftbagItems(GiftBagId bag);  // what one bag holds

// Heroes

const StaticHeroRecord* getHeroBySystemHeroId(HeroRowId id);
std::optional<int> getHeroColorBySystemHeroId(HeroRowId id);
// The character in its lowest quality.
const StaticHeroRecord* getHeroByHeroId(CharacterId id);
HeroRowId getSystemHeroIdByHeroFragmentId(int fragmentId);
const StaticHeroUpgradeRecord* getHeroUpgradesById(HeroRowId id);
const std::vector<const StaticCombinationSkillRecord*>& getHeroCombinationSkillList(CharacterId id);
const StaticCombinationSkillRecord* getOneHeroCombinationSkill(CharacterId id, int skillId);
const StaticHeroStageLimitRecord* getHeroStageLimit(CharacterId id);
const StaticHeroStageRecord* getHeroStageList(int career, int stage);
const StaticHeroStageWasteRecord* getHeroStageWaste(int firstStage, int currentStage);
std::int64_t getExpByHeroLevel(int level);  // -1 when there is no such level
const std::vector<StaticHeroNodeRecord>& getHeroUpgradeAddProp();
const std::vector<StaticHeroNodeToolRecord>& getHeroUpgradeTool();
const std::vector<StaticMeridianUpgradeRecord>& getHeroMeridianUpgradeInfoList();
const std::vector<StaticMeridianOpenRecord>& getHeroMeridianOpenInfoList();

// Skills and effects

const StaticSkillRecord* getSkill(SkillId id);
const StaticSkillEffectRecord* getSkillEffect(int skillEffectId);
const StaticEffectRecord* getEffect(int effectId);
const StaticEffectResRecord* getFightEffectRes(int effectId);
const StaticEffectResRecord* getUIEffectRes(int effectId);

// Things

const StaticToolRecord* getToolById(int toolId);
const StaticStoneRecord* getStoneById(GemId id);
// What opens each step of the gem altar.
const std::vector<StaticStoneStepPriceRecord>& getStoneStepOpenPrice();
const StaticFragmentRecord* getFragmentById(int fragmentId);
const StaticFragmentRecord* getFragmentByMergeId(int targetId);
const StaticEquipmentRecord* getEquipmentBySystemEquipId(EquipRowId id);
const std::vector<StaticEquipmentRecord>& getEquipmentDic();
const std::vector<const StaticEquipUpgradeToolRecord*>& getEquipUpgradeToolBy(EquipRowId id);
// The last of them.
const StaticEquipUpgradeToolRecord* getSystemEquipUpgradeToolBy(EquipRowId id);
const std::vector<StaticRefineSoulRecord>& loadSystemRefineSoulData();

// The campaign

const StaticSceneRecord* getSceneById(ChapterId id);
// By their ids, up to the last one that is wanted.
std::vector<const StaticSceneRecord*> getSceneList(SceneType type,
                                                   std::optional<ChapterId> last = std::nullopt);
ChapterId getSceneId(StageId stage);
const StaticForcesRecord* getForcesById(WaveId id);
const StaticForcesGroupRecord* getForcesGroup(StageId id);
// In the order of the file: the last stage first.
const std::vector<const StaticForcesGroupRecord*>& getForcesGroupListBySceneId(ChapterId id);
const std::vector<const StaticForcesDropRecord*>& getForcesDrop(StageId stage);
const StaticScenePositionRecord* getScenePosition(ChapterId id);

// Dungeons, contests and catalogues

const StaticExpeditionBoxRecord* getExpeditionBox(int stage);
const std::vector<StaticPkRankScoreRecord>& getPkRankScore();
const std::vector<StaticContestRewardRecord>& getSystemContestReward();
const std::vector<const StaticBestTeamRecord*>& loadBestTeamList(int teamId);

// Texts and reports

// The announcements: a newer file in the writable folder takes the place of the shipped ones.
const std::vector<StaticNewsRecord>& getLatestNews();
// Family names and single signs.
std::vector<std::vector<std::string>> nameParts();
// A whole fight as the server would send it, as JSON text.
std::optional<std::string> getTestFightReport();
std::optional<std::string> getDemoFightReport();

// Tables that no screen reads any more, or none yet

const std::vector<StaticPassiveSkillRecord>& getSystemPassiveSkill();
const StaticSkillUpgradeRecord* getSystemSkillUpgrade(int skillGroupId);
const std::vector<StaticSkillGroupRecord>& getSystemSkillGroup();
const std::vector<StaticRegenerateFilterRecord>& getSystemRegenerateFilter();
std::vector<const StaticDeifyNodeRecord*> getSystemDeifyNodeUnderLevel(CharacterId id, int level);
const std::vector<StaticToolExchangeRecord>& getToolExchange();
const RankScoreRecord* getRankScore(int rank);
// Prices of the three shops, each for its first, second and later times.
std::array<std::span<const StaticMallRefreshPriceRecord>, 3> loadMysteryMallRefreshPrice();
const std::vector<StaticActivityTaskRecord>& getEventsActLevel();
const std::vector<StaticActivityTaskRewardRecord>& getEventsTaskReward();
const std::vector<const StaticGiftbagRecord*>& getGetOnlineAwardInfo();
const std::vector<const StaticDiagramRecord*>& getDiagram(int type);
const StaticTowerStageRecord* getSystemTowerStageByStage(int stage);
const StaticTowerStageRecord* getSystemTowerStageByIndex(int index);
const StaticTowerMapRecord* getSystemTowerMap(int towerMapId);
std::string getComplexLang(const std::string& simplified);  // "" when it is not known
const std::vector<StaticRaidersRecord>& getRaiders();
const StaticRaidersRecord* getRaidersItemById(int raidersid);
const std::vector<StaticSecretaryRecord>& getSecretary();
const std::vector<StaticEventRecord>& getEvents();

}  // namespace client::StaticDataManager
