#include "client/tables/StaticData.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/Text.h"

namespace client {
namespace {
thread_local StaticTables* inUse = nullptr;
}

StaticTables::StaticTables(const engine::Files& all)
    : files(all), before_(std::exchange(inUse, this)) {}
StaticTables::~StaticTables() {
  inUse = before_;
}

const StaticTables::Stages& StaticTables::stages() {
  static const Stages none;
  if (stages_) return *stages_;
  if (forces.rows().empty()) return none;
  Stages& stages = stages_.emplace();
  for (const StaticForcesRecord& wave : forces.rows()) {
    const auto [stage, isNew] = stages.byId.try_emplace(wave.groupId.value);
    auto& chapter = stages.byChapter[wave.sceneId.value];
    if (isNew) {
      stage->second = {wave.groupId, wave.sceneId, wave.timesLimit, {}};
      chapter.push_back(&stage->second);
    }
    stage->second.forces[wave.orderInGroup] = &wave;
  }
  return stages;
}

const std::vector<const StaticHeroRecord*>& StaticTables::versions(CharacterId hero) {
  static const std::vector<const StaticHeroRecord*> none;
  if (versions_.empty()) {
    for (const StaticHeroRecord& row : heroes.rows()) versions_[row.heroId.value].push_back(&row);
    for (auto& [id, rows] : versions_)
      std::ranges::sort(rows, {}, [](const StaticHeroRecord* row) { return row->systemHeroId; });
  }
  const auto found = versions_.find(hero.value);
  return found == versions_.end() ? none : found->second;
}

void StaticTables::describeTargets(std::vector<StaticFragmentRecord>& rows) {
  for (StaticFragmentRecord& row : rows) {
    if (row.mergeToolType == ItemType::hero) {
      if (const auto* hero = heroes.find(row.mergeToolId)) {
        row.career = hero->career;
        row.heroName = hero->heroName;
        row.isSuper = hero->isSuper;
      }
    } else if (const auto* piece = equipment.find(row.mergeToolId)) {
      row.career = piece->career;
    }
  }
}

namespace StaticDataManager {

StaticTables& tables() {
  if (!inUse) throw std::logic_error("no tables are in use");
  return *inUse;
}

std::int64_t getExpByUserLevel(int level) {
  const auto* row = tables().userLevels.find(level);
  return row ? row->exp : -1;
}

int getExpByPowerMax(int userLevel) {
  const auto* row = tables().userLevels.find(userLevel);
  return row ? row->powerMax : 0;
}

int getHeroMaxLevelByUserLevel(int userLevel) {
  const auto* row = tables().userLevels.find(userLevel);
  return row ? row->heroLevelMax : 0;
}

int getBattleNumByUserLevel(int userLevel) {
  if (const auto* row = tables().userLevels.find(userLevel)) return row->battleNum;
  const auto& rows = tables().userLevels.rows();
  const auto highest = std::ranges::max_element(rows, {}, &StaticUserLevelRecord::userLevel);
  return highest == rows.end() ? 0 : highest->battleNum;
}

int getBattleCardLevel(int heroes) {
  const auto& rows = tables().userLevels.rows();
  const auto first = std::ranges::find(rows, heroes, &StaticUserLevelRecord::battleNum);
  return first == rows.end() ? 0 : first->userLevel;
}

const StaticVipLevelRecord& getVipByLevel(int vipLevel) {
  static const StaticVipLevelRecord none;
  const auto* row = tables().vipLevels.find(std::clamp(vipLevel, 0, std::max(0, getVipMaxLevel())));
  return row ? *row : none;
}

int getVipMaxLevel() {
  const auto& rows = tables().vipLevels.rows();
  const auto highest = std::ranges::max_element(rows, {}, &StaticVipLevelRecord::vipLevel);
  return highest == rows.end() ? 0 : highest->vipLevel;
}

const StaticGiftbagRecord* getVipGiftbag(int vipLevel) {
  for (const auto* bag : tables().giftBags.all(StaticGiftbagRecord::vipDaily))
    if (bag->vipLevel == vipLevel) return bag;
  return nullptr;
}

std::vector<ItemRef> getGiftbagItems(GiftBagId bag) {
  std::vector<ItemRef> items;
  for (const auto* row : tables().giftBagContents.all(bag.value)) items.push_back(row->item());
  return items;
}

const StaticHeroRecord* getHeroBySystemHeroId(HeroRowId id) {
  return tables().heroes.find(id);
}

const StaticHeroRecord* getHeroByHeroId(CharacterId id) {
  const auto& rows = tables().versions(id);
  return rows.empty() ? nullptr : rows.front();
}

HeroRowId getSystemHeroIdByHeroFragmentId(int fragmentId) {
  const auto* fragment = getFragmentById(fragmentId);
  return fragment && fragment->isOfHero() ? HeroRowId(fragment->mergeToolId) : HeroRowId();
}

const StaticHeroUpgradeRecord* getHeroUpgradesById(HeroRowId id) {
  return tables().heroUpgrades.find(id);
}

const std::vector<const StaticCombinationSkillRecord*>& getHeroCombinationSkillList(
    CharacterId id) {
  return tables().relations.all(id.value);
}

const StaticCombinationSkillRecord* getOneHeroCombinationSkill(CharacterId id, int skillId) {
  for (const auto* relation : getHeroCombinationSkillList(id))
    if (relation->skillId == skillId) return relation;
  return nullptr;
}

const StaticHeroStageLimitRecord* getHeroStageLimit(CharacterId id) {
  return tables().heroStageLimits.first(id.value);
}

const StaticHeroStageRecord* getHeroStage(int career, int stage) {
  return tables().heroStages.first(stageKey(career, stage));
}

const StaticHeroStageWasteRecord* getHeroStageWaste(int firstStage, int currentStage) {
  return tables().heroStageWastes.first(stageKey(firstStage, currentStage));
}

std::int64_t getExpByHeroLevel(int level) {
  const auto* row = tables().heroLevels.find(level);
  return row ? row->exp : -1;
}

const StaticSkillRecord* getSkill(SkillId id) {
  return tables().skills.find(id);
}

const StaticToolRecord* getToolById(int toolId) {
  return tables().tools.find(toolId);
}

const StaticStoneRecord* getStoneById(GemId id) {
  return tables().stones.find(id);
}

std::vector<int> getStoneStepOpenPrice() {
  std::vector<int> prices;
  const auto document =
      ReadJsonFileContentTable(tables().files, "static_data/gemAltarGroupsOpenConfig.json");
  if (!document) return prices;
  // A step names the place of its price.
  const Json& listed = engine::json::list(*document, "consume");
  for (const Json& group : engine::json::list(*document, "groups")) {
    const auto step = engine::json::whole(group).value_or(0);
    const bool known = step >= 1 && step <= static_cast<std::int64_t>(listed.size());
    const Json price = known ? listed[static_cast<std::size_t>(step - 1)] : Json();
    prices.push_back(static_cast<int>(engine::json::whole(price).value_or(0)));
  }
  return prices;
}

const StaticFragmentRecord* getFragmentById(int fragmentId) {
  return tables().fragments.find(fragmentId);
}

const StaticFragmentRecord* getFragmentByMergeId(int targetId) {
  const auto& rows = tables().fragments.rows();
  const auto found = std::ranges::find_if(rows, [&](const StaticFragmentRecord& row) {
    return row.mergeToolId == targetId && !row.isUniversal();
  });
  return found == rows.end() ? nullptr : &*found;
}

const StaticEquipmentRecord* getEquipmentBySystemEquipId(EquipRowId id) {
  return tables().equipment.find(id);
}

const std::vector<const StaticEquipUpgradeToolRecord*>& getEquipUpgradeToolBy(EquipRowId id) {
  return tables().equipUpgradeTools.all(id.value);
}

const StaticSceneRecord* getSceneById(ChapterId id) {
  return tables().scenes.find(id);
}

std::vector<const StaticSceneRecord*> getSceneList(SceneType type) {
  std::vector<const StaticSceneRecord*> scenes;
  for (const StaticSceneRecord& scene : tables().scenes.rows())
    if (scene.sceneType == type) scenes.push_back(&scene);
  std::ranges::sort(scenes, {}, [](const StaticSceneRecord* scene) { return scene->sceneId; });
  return scenes;
}

ChapterId getSceneId(StageId stage) {
  const auto* group = getForcesGroup(stage);
  return group ? group->sceneId : ChapterId();
}

const StaticForcesRecord* getForcesById(WaveId id) {
  return tables().forces.find(id);
}

const StaticForcesGroupRecord* getForcesGroup(StageId id) {
  const auto& stages = tables().stages().byId;
  const auto found = stages.find(id.value);
  return found == stages.end() ? nullptr : &found->second;
}

const std::vector<const StaticForcesGroupRecord*>& getForcesGroupListBySceneId(ChapterId id) {
  static const std::vector<const StaticForcesGroupRecord*> none;
  const auto& chapters = tables().stages().byChapter;
  const auto found = chapters.find(id.value);
  return found == chapters.end() ? none : found->second;
}

const std::vector<const StaticForcesDropRecord*>& getForcesDrop(StageId stage) {
  return tables().forcesDrops.all(stage.value);
}

std::vector<StaticNewsRecord> getLatestNews() {
  const auto own = tables().files.readOwn("latestnews.txt");
  auto document = own ? engine::json::parse(*own) : std::nullopt;
  if (!document || !document->is_array())
    document = ReadJsonFileContentTable(tables().files, "static_data_client/latestnews.json");
  return document ? readRows<StaticNewsRecord>(*document, "newsid")
                  : std::vector<StaticNewsRecord>();
}

std::vector<std::vector<std::string>> nameParts() {
  std::vector<std::vector<std::string>> parts;
  const auto document = ReadJsonFileContentTable(tables().files, "static_data_client/name.json");
  if (!document || !document->is_array()) return parts;
  for (const Json& list : *document) {
    auto& part = parts.emplace_back();
    for (const Json& text : list) part.push_back(engine::json::text(text).value_or(""));
  }
  return parts;
}

std::optional<Json> getTestFightReport() {
  return ReadJsonFileContentTable(tables().files, "static_data_client/FightReport.json");
}

std::optional<Json> getDemoFightReport() {
  return ReadJsonFileContentTable(tables().files, "static_data_client/fight_demo.json");
}

}  // namespace StaticDataManager
}  // namespace client
