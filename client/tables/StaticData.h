#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "client/tables/CampaignRows.h"
#include "client/tables/ContestRows.h"
#include "client/tables/FightRows.h"
#include "client/tables/HeroRows.h"
#include "client/tables/Ids.h"
#include "client/tables/ItemRows.h"
#include "client/tables/OlderRows.h"
#include "client/tables/PlayerRows.h"
#include "client/tables/Table.h"

// All static tables and what is looked up in them. Rows never change, so look-ups hand them out as
// they are; a pointer is null, and a list empty, when there is no such row or no such file.
namespace client {

// The tables of one run of the game. Look-ups work on those that are current on their thread.
class StaticTables {
 public:
  explicit StaticTables(const engine::Files& all);
  ~StaticTables();
  StaticTables(const StaticTables&) = delete;
  StaticTables& operator=(const StaticTables&) = delete;

  const engine::Files& files;

  Table<StaticUserLevelRecord> userLevels{files, "static_data/userLevelExp.json", "userLevel"};
  Table<StaticVipLevelRecord> vipLevels{files, "static_data/systemVipLevel.json", "vipLevel"};
  Table<StaticGiftbagRecord> giftBags{files, "static_data/systemGiftbag.json", "giftBagId"};
  Table<StaticGiftbagDropToolRecord> giftBagContents{files, "static_data/giftbagDropTool.json",
                                                     "toolNum"};

  Table<StaticHeroRecord> heroes{files, "static_data/hero.json", "systemHeroId"};
  Table<StaticHeroUpgradeRecord> heroUpgrades{files, "static_data/system_hero_upgrade.json",
                                              "systemHeroId"};
  Table<StaticHeroLevelRecord> heroLevels{files, "static_data/heroLevelExp.json", "level"};
  Table<StaticCombinationSkillRecord> relations{files, "static_data/systemHeroSkill.json",
                                                "heroId"};
  Table<StaticHeroNodeRecord> heroNodes{files, "static_data/heroUpgradeAddProp.json", "nodeId"};
  Table<StaticHeroNodeToolRecord> heroNodeTools{files, "static_data/heroUpgradeTool.json",
                                                "toolId"};
  Table<StaticHeroStageRecord> heroStages{files, "static_data/upstarValueConfig.json", "id",
                                          carryStageValues};
  Table<StaticHeroStageLimitRecord> heroStageLimits{files, "static_data/upstarHeroConfig.json",
                                                    "heroId"};
  Table<StaticHeroStageWasteRecord> heroStageWastes{files, "static_data/upstarBreakConfig.json",
                                                    "baseId"};
  Table<StaticMeridianOpenRecord> meridians{files, "static_data/meridianConfig.json",
                                            "meridianType"};
  Table<StaticMeridianUpgradeRecord> meridianLevels{files, "static_data/meridianNodeConfig.json",
                                                    "meridianType"};

  Table<StaticToolRecord> tools{files, "static_data/tool.json", "toolId"};
  Table<StaticFragmentRecord> fragments{
      files, "static_data/systemFragment.json", "toolId",
      [this](std::vector<StaticFragmentRecord>& rows) { describeTargets(rows); }};
  Table<StaticEquipmentRecord> equipment{files, "static_data/equipment.json", "equipId"};
  Table<StaticEquipUpgradeToolRecord> equipUpgradeTools{
      files, "static_data/systemEquipUpgradeTool.json", "toolId"};
  Table<StaticRefineSoulRecord> refineSoul{files, "static_data/systemRefineSoulData.json", "mapId"};
  Table<StaticStoneRecord> stones{files, "static_data/systemStone.json", "stoneId"};

  Table<StaticSceneRecord> scenes{files, "static_data/scene.json", "sceneId"};
  Table<StaticForcesRecord> forces{files, "static_data/forces.json", "forcesId"};
  Table<StaticForcesDropRecord> forcesDrops{files, "static_data/forcesDropTool.json", "groupId"};

  Table<StaticResourcePassRecord> resources{files, "static_data/resourseConfig.json", "mapId"};
  Table<StaticExpeditionBoxRecord> expeditionBoxes{files, "static_data/expeditionGift.json",
                                                   "indx"};
  Table<StaticPkRankScoreRecord> pkRankScores{files, "static_data/pkRankScore.json", "rank"};
  Table<StaticContestRewardRecord> contestRewards{files, "static_data/systemContestReward.json",
                                                  "rewardId"};
  Table<StaticBookRecord> books{files, "static_data/systemBook.json", "goodId"};
  Table<StaticBestTeamRecord> bestTeams{files, "static_data/systemRecommendSquad.json", "labelId"};

  Table<StaticSkillRecord> skills{files, "static_data/system_skill.json", "skillId"};
  Table<StaticEffectRecord> effects{files, "static_data/system_effect.json", "effectId"};
  Table<StaticSkillEffectRecord> skillEffects{files, "static_data/skill_effect_list.json",
                                              "skillEffectId"};
  Table<StaticEffectResRecord> fightEffects{files, "static_data_client/fight_effect.json",
                                            "effect_id"};
  Table<StaticEffectResRecord> uiEffects{files, "static_data_client/ui_effect.json", "effect_id"};

  OlderTables older{files};

  // The stages, put together from their waves.
  struct Stages {
    std::unordered_map<int, StaticForcesGroupRecord> byId;
    std::unordered_map<int, std::vector<const StaticForcesGroupRecord*>> byChapter;
  };
  const Stages& stages();

  // The characters in the qualities they come in, lowest first.
  const std::vector<const StaticHeroRecord*>& versions(CharacterId hero);
  // How a skill's steps and hits play.
  const std::vector<StaticSkillLinkRecord>* skillLinks(SkillId skill);
  const StaticSkillTimingRecord* skillTiming(SkillId skill);
  const ForcesStory& story();

 private:
  void describeTargets(std::vector<StaticFragmentRecord>& rows);
  void loadSkillLooks();

  std::optional<Stages> stages_;
  std::unordered_map<int, std::vector<const StaticHeroRecord*>> versions_;
  std::optional<std::unordered_map<int, std::vector<StaticSkillLinkRecord>>> links_;
  std::unordered_map<int, StaticSkillTimingRecord> timings_;
  std::optional<ForcesStory> story_;
  StaticTables* before_;
};

namespace StaticDataManager {

StaticTables& tables();

// Players

std::int64_t getExpByUserLevel(int level);  // -1 when there is no such level
int getExpByPowerMax(int userLevel);        // the stamina cap, 0 when there is no such level
int getHeroMaxLevelByUserLevel(int userLevel);
int getBattleNumByUserLevel(int userLevel);  // heroes that may fight
// The first level that lets so many heroes fight; 0 when none does.
int getBattleCardLevel(int heroes);
// Levels beyond the highest have the highest one's rights.
const StaticVipLevelRecord& getVipByLevel(int vipLevel);
int getVipMaxLevel();
const StaticGiftbagRecord* getVipGiftbag(int vipLevel);
std::vector<ItemRef> getGiftbagItems(GiftBagId bag);

// Heroes

const StaticHeroRecord* getHeroBySystemHeroId(HeroRowId id);
// The character in its lowest quality.
const StaticHeroRecord* getHeroByHeroId(CharacterId id);
HeroRowId getSystemHeroIdByHeroFragmentId(int fragmentId);
const StaticHeroUpgradeRecord* getHeroUpgradesById(HeroRowId id);
const std::vector<const StaticCombinationSkillRecord*>& getHeroCombinationSkillList(CharacterId id);
const StaticCombinationSkillRecord* getOneHeroCombinationSkill(CharacterId id, int skillId);
const StaticHeroStageLimitRecord* getHeroStageLimit(CharacterId id);
const StaticHeroStageRecord* getHeroStage(int career, int stage);
const StaticHeroStageWasteRecord* getHeroStageWaste(int firstStage, int currentStage);
std::int64_t getExpByHeroLevel(int level);  // -1 when there is no such level
const StaticSkillRecord* getSkill(SkillId id);

// Things

const StaticToolRecord* getToolById(int toolId);
const StaticStoneRecord* getStoneById(GemId id);
// Ingots that each step of the gem altar takes.
std::vector<int> getStoneStepOpenPrice();
const StaticFragmentRecord* getFragmentById(int fragmentId);
const StaticFragmentRecord* getFragmentByMergeId(int targetId);
const StaticEquipmentRecord* getEquipmentBySystemEquipId(EquipRowId id);
const std::vector<const StaticEquipUpgradeToolRecord*>& getEquipUpgradeToolBy(EquipRowId id);

// The campaign

const StaticSceneRecord* getSceneById(ChapterId id);
std::vector<const StaticSceneRecord*> getSceneList(SceneType type);  // by their ids
ChapterId getSceneId(StageId stage);
const StaticForcesRecord* getForcesById(WaveId id);
const StaticForcesGroupRecord* getForcesGroup(StageId id);
// In the order of the file: the last stage first.
const std::vector<const StaticForcesGroupRecord*>& getForcesGroupListBySceneId(ChapterId id);
const std::vector<const StaticForcesDropRecord*>& getForcesDrop(StageId stage);

// Texts and reports

// The announcements: a newer file in the writable folder takes the place of the shipped ones.
std::vector<StaticNewsRecord> getLatestNews();
// Family names and single signs.
std::vector<std::vector<std::string>> nameParts();
// A whole fight as the server would send it; nothing when the file is missing.
std::optional<Json> getTestFightReport();
std::optional<Json> getDemoFightReport();

}  // namespace StaticDataManager
}  // namespace client
