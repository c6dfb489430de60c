#include "client/store/older/HeroSkills.h"

#include <algorithm>
#include <iterator>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {
StaticTables& tables() { return StaticDataManager::tables(); }
}  // namespace

std::vector<HeroSkillRecord>& sections::heroSkills() { return current().heroSkills; }

std::vector<const HeroSkillRecord*> getHeroSkill(const WireId& userHeroId) {
  auto list = select(getHeroSkillLists(),
                     [&](const HeroSkillRecord& skill) { return skill.userHeroId == userHeroId; });
  orderBy(list, most(&HeroSkillRecord::skillGroupId));
  return list;
}
void AddHeroSkill(const Json& hskls) {
  std::ranges::move(DataTranslator::tranHeroSkillList(hskls),
                    std::back_inserter(sections::heroSkills()));
}
void removeHeroSkill(const WireId& userHeroId) {
  std::erase_if(sections::heroSkills(),
                [&](const HeroSkillRecord& skill) { return skill.userHeroId == userHeroId; });
}
void ReplaceHeroSkill(const WireId& userHeroId, const Json& hskls) {
  removeHeroSkill(userHeroId);
  AddHeroSkill(hskls);
}
void UpdateHeroSkillList(const Json& hskls) {
  for (const HeroSkillRecord& now : DataTranslator::tranHeroSkillList(hskls))
    if (auto* held =
            findBy(sections::heroSkills(), now.skillGroupId, &HeroSkillRecord::skillGroupId))
      held->skillId = now.skillId;
}

std::vector<ToolRecord> getToolBySkill() { return getToolByType({ItemType::skillBook}); }
std::vector<ToolRecord> getToolBySkillColor() {
  auto books = getToolBySkill();
  std::erase_if(books, [](const ToolRecord& book) { return book.row->color != 1; });
  return books;
}
int getToolIdForUpgradeBook(int skillGroup) {
  const auto* row = tables().skillUpgrades.find(skillGroup);
  return row ? row->needToolId : 0;
}
std::pair<bool, int> getUpgradeBookExist(int skillGroup) {
  const int needed = getToolIdForUpgradeBook(skillGroup);
  const bool held = std::ranges::any_of(
      getToolBySkill(), [&](const ToolRecord& book) { return book.row->toolId.value == needed; });
  return {held, needed};
}

std::pair<std::vector<int>, std::vector<int>> getSystemSkillTrainPrice(
    std::span<const int> groups) {
  std::pair<std::vector<int>, std::vector<int>> prices;
  for (const int group : groups)
    for (const auto* row : tables().skillGroups.all(group)) {
      prices.first.push_back(-row->trainPrice);
      prices.second.push_back(-row->lockPrice);
    }
  return prices;
}
const StaticPassiveSkillRecord* getSystemPassiveSkillGroundId(int skill, int skillGroup) {
  for (const auto* row : tables().passiveSkills.all(skillGroup))
    if (row->skillId == skill) return row;
  return nullptr;
}
int getSystemPassiveSkillMaxValue(int skillGroup) {
  int highest = 0;
  for (const auto* row : tables().passiveSkills.all(skillGroup))
    highest = std::max(highest, row->value);
  return highest;
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, HeroSkillRecord& skill) {
  field("hskid", skill.hero);
  field("uhid", skill.userHeroId);
  field("sgid", skill.skillGroupId);
  field("skid", skill.skillId);
}

namespace DataTranslator {
HeroSkillRecord tranHeroSkill(const Json& sent) { return readRecord<HeroSkillRecord>(sent); }
std::vector<HeroSkillRecord> tranHeroSkillList(const Json& sent) {
  return readList<HeroSkillRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void saveHeroSkillLists(const Json& sent) { Fields::read(sent, sections::heroSkills()); }
const std::vector<HeroSkillRecord>& getHeroSkillLists() { return sections::heroSkills(); }
}  // namespace DataManager

}  // namespace client
