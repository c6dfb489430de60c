#include "client/tables/StaticData.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace client::StaticDataManager {

void init() {
  loadForcesDrop();
  loadForces();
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
  engine::log::info(
      "StaticDataManager.getBattleNumByUserLevel userLevel={} is larger then MaxUserLevel",
      userLevel);
  const auto& rows = tables().userLevels.rows();
  const auto highest = std::ranges::max_element(rows, {}, &StaticUserLevelRecord::userLevel);
  return highest == rows.end() ? 0 : highest->battleNum;
}

const StaticUserLevelRecord* getBattleCardLevel(int heroes) {
  const auto& rows = tables().userLevels.rows();
  const auto first = std::ranges::find(rows, heroes, &StaticUserLevelRecord::battleNum);
  return first == rows.end() ? nullptr : &*first;
}

const StaticVipLevelRecord& getVipByLevel(int vipLevel) {
  static const StaticVipLevelRecord none;
  const auto* row = tables().vipLevels.find(std::clamp(vipLevel, 0, std::max(0, getVipMaxLevel())));
  return row ? *row : none;
}

int getVipMaxLevel() {
  const auto& rows = tables().vipLevels.rows();
  const auto highest = std::ranges::max_element(rows, {}, &StaticVipLevelRecord::vipLevel);
  if (highest != rows.end()) return highest->vipLevel;
  return tables().vipLevels.isLoaded() ? -1 : 0;
}

const StaticGiftbagRecord* getVipGiftbag(int vipLevel) {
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
  static const std::vector<const StaticForcesGroupRecord*> none;
  const auto& chapters = tables().stages().byChapter;
  const auto found = chapters.find(id.value);
  return found == chapters.end() ? none : found->second;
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

namespace {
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
  auto nodes = tables().older.deifyNodes.all(id.value);
  std::erase_if(nodes, [&](const auto* node) { return node->deifyNodeLevel > level; });
  return nodes;
}

std::array<std::span<const StaticMallRefreshPriceRecord>, 3> loadMysteryMallRefreshPrice() {
  constexpr std::size_t timesEach = 23;
  const std::span all(tables().older.mallRefreshPrices.rows());
  const auto shop = [&](std::size_t place) {
    const std::size_t from = std::min(place * timesEach, all.size());
    return all.subspan(from, std::min(timesEach, all.size() - from));
  };
  return {shop(0), shop(1), shop(2)};
}

const StaticTowerStageRecord* getSystemTowerStageByIndex(int index) {
  const auto& stages = tables().older.towerStages.rows();
  const bool known = index >= 1 && index <= static_cast<int>(stages.size());
  return known ? &stages[static_cast<std::size_t>(index) - 1] : nullptr;
}

std::string getComplexLang(const std::string& simplified) {
  const auto* row = tables().older.languages.find(simplified);
  return row ? row->complexChinese : "";
}

}  // namespace client::StaticDataManager
