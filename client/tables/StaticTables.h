/*
 * Declares the game's tables as members, each tied to its file and row type, and adds what is
 * derived from them. The Table members are all handed the same files, and the Index members give
 * further ways into heroes and fragments. stages(), towerMap(), news() and more() keep what they
 * build in the private members. Some members lean on others: fragments and secretaries are
 * completed from other tables, and stages point at rows of forces.
 */
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "client/tables/CampaignRows.h"
#include "client/tables/ContestRows.h"
#include "client/tables/EventRows.h"
#include "client/tables/FightRows.h"
#include "client/tables/GrowthRows.h"
#include "client/tables/HelpRows.h"
#include "client/tables/HeroRows.h"
#include "client/tables/Ids.h"
#include "client/tables/ItemRows.h"
#include "client/tables/PlayerRows.h"
#include "client/tables/SkillRows.h"
#include "client/tables/Table.h"
#include "client/tables/TowerRows.h"
#include "client/tables/TrainingRows.h"
#include "client/tables/WarRows.h"

namespace client {

// The tables of one run of the game. Look-ups work on those that are current on their thread.
class StaticTables {
 public:
  // Makes this the current instance of the thread, so look-ups through StaticDataManager turn to
  // it at once. The files are kept by reference and must outlive the object.
  explicit StaticTables(const engine::Files& all);
  ~StaticTables();
  // The thread's current pointer and the lambdas below hold this object's address, so a copy could
  // not stand in for it.
  StaticTables(const StaticTables&) = delete;
  StaticTables& operator=(const StaticTables&) = delete;

  // Declared first because members are built in the order of their declaration and each table
  // below is handed it.
  const engine::Files& files;

  Table<StaticUserLevelRecord> userLevels{files, "static_data/userLevelExp.json", "userLevel"};
  Table<StaticVipLevelRecord> vipLevels{files, "static_data/systemVipLevel.json", "vipLevel"};
  // Searched by type with all(), as getSystemGiftbagByType() does; one type can have many bags.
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
  // The function fills in career and hero name from heroes and equipment. It must not run while
  // this object is still being built, since equipment is declared further down.
  Table<StaticFragmentRecord> fragments{
      files, "static_data/systemFragment.json", "toolId",
      [this](std::vector<StaticFragmentRecord>& rows) { describeTargets(rows); }};
  Table<StaticEquipmentRecord> equipment{files, "static_data/equipment.json", "equipId"};
  // Several rows can belong to one piece: all() gives the list and find() a single row.
  Table<StaticEquipUpgradeToolRecord> equipUpgradeTools{
      files, "static_data/systemEquipUpgradeTool.json", "toolId"};
  Table<StaticRefineSoulRecord> refineSoul{files, "static_data/systemRefineSoulData.json", "mapId"};
  Table<StaticStoneRecord> stones{files, "static_data/systemStone.json", "stoneId"};
  Table<StaticStoneStepPriceRecord> stoneSteps{files, "static_data/gemAltarGroupsOpenConfig.json",
                                               "consume", placePrices};

  Table<StaticSceneRecord> scenes{files, "static_data/scene.json", "sceneId"};
  // stages() keeps pointers to these rows, so they must stay where they are once it has run.
  Table<StaticForcesRecord> forces{files, "static_data/forces.json", "forcesId"};
  // No stage points at these rows, so loadForcesDrop() can read them again without touching
  // stages().
  Table<StaticForcesDropRecord> forcesDrops{files, "static_data/forcesDropTool.json", "groupId"};
  Table<StaticScenePositionRecord> scenePositions{files, "map/map.json", "sceneId"};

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
  // Also the ground for the steps of a skill: a step names an effect here and overrides the
  // columns that it gives itself.
  Table<StaticEffectResRecord> fightEffects{files, "static_data_client/fight_effect.json",
                                            "effect_id"};
  Table<StaticEffectResRecord> uiEffects{files, "static_data_client/ui_effect.json", "effect_id"};

  Table<StaticSkillTimingRecord> skillTimings{files, "static_data_client/SkillTable.json",
                                              "skillId"};
  Table<BoneInfoRecord> bones{files, "static_data_client/BoneMap.json", "modelId"};
  Table<StaticStoryLineRecord> storyLines{files, "static_data_client/ForcesStory.json", "forcesId"};

  // Not every installation brings the files of these.
  Table<StaticTowerStageRecord> towerStages{files, "static_data/systemTowerStage.json", "stage",
                                            countStages};
  Table<StaticPassiveSkillRecord> passiveSkills{files, "static_data/systemPassiveSkill.json",
                                                "skillId"};
  Table<StaticSkillUpgradeRecord> skillUpgrades{files, "static_data/systemSkillUpgrade.json",
                                                "skillGroupId"};
  Table<StaticSkillGroupRecord> skillGroups{files, "static_data/systemSkillGroup.json",
                                            "skillGroupId"};
  Table<StaticRegenerateFilterRecord> rebirths{files, "static_data/regenerateFilter.json",
                                               "preHeroId"};
  Table<StaticDeifyNodeRecord> deifyNodes{files, "static_data/systemDeityNode.json", "life"};
  Table<StaticToolExchangeRecord> toolExchanges{files, "static_data/toolExchange.json",
                                                "preExchangeItems"};
  Table<StaticDiagramRecord> diagrams{files, "static_data/systemDiagram.json", "diagramId"};
  // Completed from secretaryLines, which is declared after it, so here too the function has to
  // wait until the object is whole.
  Table<StaticSecretaryRecord> secretaries{files, "static_data/secretary.json", "secretaryId",
                                           [this](auto& rows) { giveLines(rows); }};
  Table<SecretaryLine> secretaryLines{files, "static_data/secretaryDialog.json", "secretaryId"};
  Table<StaticRaidersRecord> raiders{files, "static_data_client/raiders.json", "raidersid"};
  Table<StaticEventRecord> events{files, "static_data_client/events.json", "eventsId",
                                  leaveOutHidden};
  Table<ActivityDrawToolRecord> drawTools{files, "static_data/activityDrawTool.json", "toolID"};
  Table<StaticActivityTaskRecord> activityTasks{files, "static_data/activityTask.json",
                                                "activityTaskId"};
  Table<StaticActivityTaskRewardRecord> activityTaskRewards{
      files, "static_data/activityTaskReward.json", "activityTaskRewardId"};
  Table<StaticWarCityRecord> warCities{files, "static_data/systemWarCity.json", "cityId"};
  Table<StaticDeifyTowerRecord> deifyTowers{files, "static_data/systemDeifyTower.json",
                                            "systemTowerId"};
  Table<StaticDeifyRoomRecord> deifyRooms{files, "static_data/systemDeifyRoom.json", "id"};
  // loadMysteryMallRefreshPrice() cuts these rows up by position, so their order matters.
  Table<StaticMallRefreshPriceRecord> mallRefreshPrices{
      files, "static_data/mysteryMallRefreshPrice.json", "monunt"};
  Table<RefineSoulMapRecord> refineSoulMaps{files, "static_data/systemRefineSoulMap.json",
                                            "equipId"};
  Table<HeroUpgradeToolRecord> heroUpgradeTools{files, "static_data/system_hero_upgrade_tool.json",
                                                "systemHeroId"};
  Table<RankScoreRecord> rankScores{files, "static_data/rankScoreCfg.json", "rank"};
  // Searched by text and not by a number: the simplified wording is the key.
  Table<LanguageRecord> languages{files, "static_data/chineseTranslate.json", "simplifiedChinese"};

  // Goes by the row's character instead of its own id. Several rows may share one, and
  // getHeroByHeroId() takes the first.
  Index<StaticHeroRecord> heroesByCharacter{
      heroes, [](const StaticHeroRecord& row) { return row.heroId.value; }};
  Index<StaticHeroRecord> heroesByFragment{
      heroes, [](const StaticHeroRecord& row) { return row.fragmentId; }};
  // mergeToolId names a hero's row or a piece of equipment, depending on isOfHero(), and both
  // kinds share this one index.
  Index<StaticFragmentRecord> fragmentsByTarget{
      fragments, [](const StaticFragmentRecord& row) { return row.mergeToolId; }};

  // The stages, put together from their waves.
  struct Stages {
    // Owns the stages. Each holds pointers to its waves in forces, filed by their place in the
    // stage.
    std::unordered_map<int, StaticForcesGroupRecord> byId;
    // Points into byId, so a Stages must not be copied: the copy's lists would lead to the stages
    // of the old one.
    std::unordered_map<int, std::vector<const StaticForcesGroupRecord*>> byChapter;
  };
  // Groups the waves at the first call that finds any and returns the kept result afterwards.
  // Without waves it gives an empty Stages and keeps nothing.
  const Stages& stages();

  // Each floor has a file of its own; null when there is none.
  const StaticTowerMapRecord* towerMap(int towerMapId);

  // The steps that a skill plays; null when it has none.
  const std::vector<StaticSkillLinkRecord>* skillLinks(SkillId skill);
  const std::vector<StaticNewsRecord>& news();

  // Tables that only some know, made from the files when they are first asked for.
  template <class More>
  More& more() {
    // One slot per type. A reference into a std::map survives later insertions, so the constructor
    // of More may itself call more() for another type.
    auto& kept = more_[typeid(More)];
    // If the constructor throws, the slot stays null and the next call tries again.
    if (!kept) kept = std::make_shared<More>(files);
    // The cast fits because typeid(More) chose the slot, so what it holds was made as a More.
    return *static_cast<More*>(kept.get());
  }

 private:
  void describeTargets(std::vector<StaticFragmentRecord>& rows);
  void giveLines(std::vector<StaticSecretaryRecord>& rows);

  // Floors already read. towerMap() hands out pointers to them, so entries must not be erased
  // while someone may hold one.
  std::unordered_map<int, StaticTowerMapRecord> towerMaps_;
  std::optional<Stages> stages_;
  std::optional<std::unordered_map<int, std::vector<StaticSkillLinkRecord>>> skillLinks_;
  std::optional<std::vector<StaticNewsRecord>> news_;
  // A shared_ptr<void> remembers how to destroy the type it was made with, so unlike types can lie
  // side by side.
  std::map<std::type_index, std::shared_ptr<void>> more_;
  // Set by the constructor and declared last, so the object becomes current after all its other
  // members exist.
  StaticTables* before_;
};

}  // namespace client
