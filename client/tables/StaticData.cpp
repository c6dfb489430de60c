/*
 * Answers look-ups on the tables that are current on the calling thread. They are fetched through
 * tables(), which throws when there are none, so a StaticTables must exist first. Many functions
 * pass a key on to one table and return what it finds; others scan rows, join two look-ups or fall
 * back to a neutral answer. Pointers, references and spans that lead into those tables must not
 * outlive them.
 */
#include "client/tables/StaticData.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace client::StaticDataManager {

// The drops are read again at each call, while the stages are kept once they could be built.
void init() {
  loadForcesDrop();
  loadForces();
}

std::int64_t getExpByUserLevel(int level) {
  const auto* row = tables().userLevels.find(level);
  return row ? row->exp : -1;
}

int staminaLimit(int userLevel) {
  const auto* row = tables().userLevels.find(userLevel);
  return row ? row->powerMax : 0;
}

int getHeroMaxLevelByUserLevel(int userLevel) {
  const auto* row = tables().userLevels.find(userLevel);
  return row ? row->heroLevelMax : 0;
}

int getBattleNumByUserLevel(int userLevel) {
  if (const auto* row = tables().userLevels.find(userLevel)) return row->battleNum;
  engine::log::info(
      "StaticDataManager.getBattleNumByUserLevel userLevel={} is larger then MaxUserLevel",
      userLevel);
  // Reached for a level without a row. The row with the greatest userLevel answers for it: with
  // rows for 1 to 80, level 85 gets the number of level 80. In an empty table max_element gives
  // the end, hence 0.
  const auto& rows = tables().userLevels.rows();
  const auto highest = std::ranges::max_element(rows, {}, &StaticUserLevelRecord::userLevel);
  return highest == rows.end() ? 0 : highest->battleNum;
}

const StaticUserLevelRecord* getBattleCardLevel(int heroes) {
  const auto& rows = tables().userLevels.rows();
  // Looks for an exact match in row order, so a number that no row carries gives null: with 3
  // heroes on one level and 5 on the next, asking for 4 finds nothing.
  const auto first = std::ranges::find(rows, heroes, &StaticUserLevelRecord::battleNum);
  return first == rows.end() ? nullptr : &*first;
}

const StaticVipLevelRecord& getVipByLevel(int vipLevel) {
  static const StaticVipLevelRecord none;
  // The inner max keeps the upper bound from falling below the lower one, which std::clamp
  // forbids, as getVipMaxLevel() can be -1. With 15 as the highest, 20 becomes 15 and -3 becomes
  // 0. If there is still no row, the blank record is returned.
  const auto* row = tables().vipLevels.find(std::clamp(vipLevel, 0, std::max(0, getVipMaxLevel())));
  return row ? *row : none;
}

int getVipMaxLevel() {
  const auto& rows = tables().vipLevels.rows();
  // Compares levels instead of taking the last row, so the file may list them in any order.
  const auto highest = std::ranges::max_element(rows, {}, &StaticVipLevelRecord::vipLevel);
  if (highest != rows.end()) return highest->vipLevel;
  return tables().vipLevels.isLoaded() ? -1 : 0;
}

const StaticGiftbagRecord* getVipGiftbag(int vipLevel) {
  // Searches the daily bags alone, so a bag of another type with the same vipLevel is not
  // returned.
  for (const auto* bag : getSystemGiftbagByType(StaticGiftbagRecord::vipDaily))
    if (bag->vipLevel == vipLevel) return bag;
  return nullptr;
}

std::vector<ItemRef> getGiftbagItems(GiftBagId bag) {
  std::vector<ItemRef> items;
  for (const auto* row : tables().giftBagContents.all(bag.value)) items.push_back(row->item());
  return items;
}

std::optional<int> getHeroColorBySystemHeroId(HeroRowId id) {
  const auto* row = getHeroBySystemHeroId(id);
  return row ? std::optional(row->color) : std::nullopt;
}

HeroRowId getSystemHeroIdByHeroFragmentId(int fragmentId) {
  const auto* row = tables().heroesByFragment.first(fragmentId);
  return row ? row->systemHeroId : HeroRowId();
}

const StaticCombinationSkillRecord* getOneHeroCombinationSkill(CharacterId id, int skillId) {
  for (const auto* relation : getHeroCombinationSkillList(id))
    if (relation->skillId == skillId) return relation;
  return nullptr;
}

std::int64_t getExpByHeroLevel(int level) {
  const auto* row = tables().heroLevels.find(level);
  return row ? row->exp : -1;
}

const StaticFragmentRecord* getFragmentByMergeId(int targetId) {
  // 0 is turned away before the look-up, so fragments whose mergeToolId is 0 are never taken for a
  // match.
  return targetId ? tables().fragmentsByTarget.first(targetId) : nullptr;
}

std::vector<const StaticSceneRecord*> getSceneList(SceneType type, std::optional<ChapterId> last) {
  std::vector<const StaticSceneRecord*> scenes;
  for (const StaticSceneRecord& scene : tables().scenes.rows())
    if (scene.sceneType == type && (!last || scene.sceneId <= *last)) scenes.push_back(&scene);
  std::ranges::sort(scenes, {}, [](const StaticSceneRecord* scene) { return scene->sceneId; });
  return scenes;
}

ChapterId getSceneId(StageId stage) {
  const auto* group = getForcesGroup(stage);
  return group ? group->sceneId : ChapterId();
}

const StaticForcesGroupRecord* getForcesGroup(StageId id) {
  const auto& stages = tables().stages().byId;
  const auto found = stages.find(id.value);
  return found == stages.end() ? nullptr : &found->second;
}

const std::vector<const StaticForcesGroupRecord*>& getForcesGroupListBySceneId(ChapterId id) {
  // Static because the function returns a reference, which must stay valid for a chapter without
  // stages too.
  static const std::vector<const StaticForcesGroupRecord*> none;
  const auto& chapters = tables().stages().byChapter;
  const auto found = chapters.find(id.value);
  return found == chapters.end() ? none : found->second;
}

std::vector<std::vector<std::string>> nameParts() {
  std::vector<std::vector<std::string>> parts;
  // Read from the file at each call and not kept, so a caller that needs the parts often should
  // hold on to the result.
  const auto document = ReadJsonFileContentTable(tables().files, "static_data_client/name.json");
  if (!document || !document->is_array()) return parts;
  for (const Json& list : *document) {
    auto& part = parts.emplace_back();
    // An entry that is no text becomes "" instead of being dropped, so the others keep their
    // places.
    for (const Json& text : list) part.push_back(engine::json::text(text).value_or(""));
  }
  return parts;
}

namespace {
// Parses the file and writes it out again, so the result is JSON that could be read, though its
// spacing may differ from the file's.
std::optional<std::string> report(const char* file) {
  const auto document = ReadJsonFileContentTable(tables().files, file);
  return document ? std::optional(engine::json::write(*document)) : std::nullopt;
}
}  // namespace

std::optional<std::string> getTestFightReport() {
  return report("static_data_client/FightReport.json");
}

std::optional<std::string> getDemoFightReport() {
  return report("static_data_client/fight_demo.json");
}

std::vector<const StaticDeifyNodeRecord*> getSystemDeifyNodeUnderLevel(CharacterId id, int level) {
  // A copy of the list, because the next step strikes nodes from it and the table must keep its
  // own. A node exactly at the level stays.
  auto nodes = tables().deifyNodes.all(id.value);
  std::erase_if(nodes, [&](const auto* node) { return node->deifyNodeLevel > level; });
  return nodes;
}

// Cuts one table into three runs of 23 rows by position alone, so the order of the rows decides
// which shop a price belongs to. The spans look into the table and copy nothing.
std::array<std::span<const StaticMallRefreshPriceRecord>, 3> loadMysteryMallRefreshPrice() {
  constexpr std::size_t timesEach = 23;
  const std::span all(tables().mallRefreshPrices.rows());
  const auto shop = [&](std::size_t place) {
    // Start and length are held within the table, as subspan requires. With 69 rows the shops
    // start at 0, 23 and 46; with 50 rows the last gets the 4 rows from 46; with 10 rows the
    // second and third are empty.
    const std::size_t from = std::min(place * timesEach, all.size());
    return all.subspan(from, std::min(timesEach, all.size() - from));
  };
  return {shop(0), shop(1), shop(2)};
}

const StaticTowerStageRecord* getSystemTowerStageByIndex(int index) {
  const auto& stages = tables().towerStages.rows();
  // index counts rows from 1 in table order, so 1 is stages[0]; getSystemTowerStageByStage() goes
  // by the row's key instead. Ruling out values below 1 keeps the cast to size_t from wrapping
  // round.
  const bool known = index >= 1 && index <= static_cast<int>(stages.size());
  return known ? &stages[static_cast<std::size_t>(index) - 1] : nullptr;
}

std::string getComplexLang(const std::string& simplified) {
  const auto* row = tables().languages.find(simplified);
  return row ? row->complexChinese : "";
}

// Called for its effect: the waves are grouped into stages ahead of the first look-up.
void loadForces() { tables().stages(); }
void loadForcesDrop() { tables().forcesDrops.reload(); }
const std::vector<const StaticGiftbagRecord*>& getSystemGiftbagByType(int type) {
  return tables().giftBags.all(type);
}
const std::vector<StaticGiftbagDropToolRecord>& getGiftbagDropTool() {
  return tables().giftBagContents.rows();
}
const StaticHeroRecord* getHeroBySystemHeroId(HeroRowId id) { return tables().heroes.find(id); }
const StaticHeroRecord* getHeroByHeroId(CharacterId id) {
  return tables().heroesByCharacter.first(id.value);
}
const StaticHeroUpgradeRecord* getHeroUpgradesById(HeroRowId id) {
  return tables().heroUpgrades.find(id);
}
const std::vector<const StaticCombinationSkillRecord*>& getHeroCombinationSkillList(
    CharacterId id) {
  return tables().relations.all(id.value);
}
const StaticHeroStageLimitRecord* getHeroStageLimit(CharacterId id) {
  return tables().heroStageLimits.first(id.value);
}
// stageKey() folds both numbers into the one key that this table is searched by, so the order of
// the arguments matters: career comes first.
const StaticHeroStageRecord* getHeroStageList(int career, int stage) {
  return tables().heroStages.first(stageKey(career, stage));
}
const StaticHeroStageWasteRecord* getHeroStageWaste(int firstStage, int currentStage) {
  return tables().heroStageWastes.first(stageKey(firstStage, currentStage));
}
const std::vector<StaticHeroNodeRecord>& getHeroUpgradeAddProp() {
  return tables().heroNodes.rows();
}
const std::vector<StaticHeroNodeToolRecord>& getHeroUpgradeTool() {
  return tables().heroNodeTools.rows();
}
const std::vector<StaticMeridianUpgradeRecord>& getHeroMeridianUpgradeInfoList() {
  return tables().meridianLevels.rows();
}
const std::vector<StaticMeridianOpenRecord>& getHeroMeridianOpenInfoList() {
  return tables().meridians.rows();
}
const StaticSkillRecord* getSkill(SkillId id) { return tables().skills.find(id); }
const StaticSkillEffectRecord* getSkillEffect(int skillEffectId) {
  return tables().skillEffects.find(skillEffectId);
}
const StaticEffectRecord* getEffect(int effectId) { return tables().effects.find(effectId); }
// Effect ids go to three separate tables: effects, fightEffects and uiEffects. They are all plain
// ints, so the compiler does not notice an id that is meant for another of them.
const StaticEffectResRecord* getFightEffectRes(int effectId) {
  return tables().fightEffects.find(effectId);
}
const StaticEffectResRecord* getUIEffectRes(int effectId) {
  return tables().uiEffects.find(effectId);
}
const StaticToolRecord* getToolById(int toolId) { return tables().tools.find(toolId); }
const StaticStoneRecord* getStoneById(GemId id) { return tables().stones.find(id); }
const std::vector<StaticStoneStepPriceRecord>& getStoneStepOpenPrice() {
  return tables().stoneSteps.rows();
}
const StaticFragmentRecord* getFragmentById(int fragmentId) {
  return tables().fragments.find(fragmentId);
}
const StaticEquipmentRecord* getEquipmentBySystemEquipId(EquipRowId id) {
  return tables().equipment.find(id);
}
const std::vector<StaticEquipmentRecord>& getEquipmentDic() { return tables().equipment.rows(); }
const std::vector<const StaticEquipUpgradeToolRecord*>& getEquipUpgradeToolBy(EquipRowId id) {
  return tables().equipUpgradeTools.all(id.value);
}
const StaticEquipUpgradeToolRecord* getSystemEquipUpgradeToolBy(EquipRowId id) {
  return tables().equipUpgradeTools.find(id);
}
const std::vector<StaticRefineSoulRecord>& loadSystemRefineSoulData() {
  return tables().refineSoul.rows();
}
const StaticSceneRecord* getSceneById(ChapterId id) { return tables().scenes.find(id); }
// One wave. The stage that groups several of them comes from getForcesGroup().
const StaticForcesRecord* getForcesById(WaveId id) { return tables().forces.find(id); }
const std::vector<const StaticForcesDropRecord*>& getForcesDrop(StageId stage) {
  return tables().forcesDrops.all(stage.value);
}
const StaticScenePositionRecord* getScenePosition(ChapterId id) {
  return tables().scenePositions.find(id);
}
const StaticExpeditionBoxRecord* getExpeditionBox(int stage) {
  return tables().expeditionBoxes.first(stage);
}
const std::vector<StaticPkRankScoreRecord>& getPkRankScore() {
  return tables().pkRankScores.rows();
}
const std::vector<StaticContestRewardRecord>& getSystemContestReward() {
  return tables().contestRewards.rows();
}
const std::vector<const StaticBestTeamRecord*>& loadBestTeamList(int teamId) {
  return tables().bestTeams.all(teamId);
}
const std::vector<StaticNewsRecord>& getLatestNews() { return tables().news(); }
const std::vector<StaticPassiveSkillRecord>& getSystemPassiveSkill() {
  return tables().passiveSkills.rows();
}
const StaticSkillUpgradeRecord* getSystemSkillUpgrade(int skillGroupId) {
  return tables().skillUpgrades.find(skillGroupId);
}
const std::vector<StaticSkillGroupRecord>& getSystemSkillGroup() {
  return tables().skillGroups.rows();
}
const std::vector<StaticRegenerateFilterRecord>& getSystemRegenerateFilter() {
  return tables().rebirths.rows();
}
const std::vector<StaticToolExchangeRecord>& getToolExchange() {
  return tables().toolExchanges.rows();
}
const RankScoreRecord* getRankScore(int rank) { return tables().rankScores.find(rank); }
const std::vector<StaticActivityTaskRecord>& getEventsActLevel() {
  return tables().activityTasks.rows();
}
const std::vector<StaticActivityTaskRewardRecord>& getEventsTaskReward() {
  return tables().activityTaskRewards.rows();
}
const std::vector<const StaticGiftbagRecord*>& getGetOnlineAwardInfo() {
  return getSystemGiftbagByType(StaticGiftbagRecord::online);
}
const std::vector<const StaticDiagramRecord*>& getDiagram(int type) {
  return tables().diagrams.all(type);
}
const StaticTowerStageRecord* getSystemTowerStageByStage(int stage) {
  return tables().towerStages.find(stage);
}
// Not served by a Table: towerMap() opens a floor's own file when that floor is first asked for,
// then keeps it.
const StaticTowerMapRecord* getSystemTowerMap(int towerMapId) {
  return tables().towerMap(towerMapId);
}
const std::vector<StaticRaidersRecord>& getRaiders() { return tables().raiders.rows(); }
const StaticRaidersRecord* getRaidersItemById(int raidersid) {
  return tables().raiders.find(raidersid);
}
const std::vector<StaticSecretaryRecord>& getSecretary() { return tables().secretaries.rows(); }
const std::vector<StaticEventRecord>& getEvents() { return tables().events.rows(); }

}  // namespace client::StaticDataManager
