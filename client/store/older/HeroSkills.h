#pragma once

#include <span>
#include <utility>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// Skills that heroes have learnt from books. No screen shows them yet.
namespace client {

struct HeroSkillRecord {
  WireId hero;  // of what was learnt
  WireId userHeroId;
  int skillGroupId = 0;
  int skillId = 0;
};
void fields(Fields& field, HeroSkillRecord& skill);

namespace DataTranslator {
HeroSkillRecord tranHeroSkill(const Json& sent);
std::vector<HeroSkillRecord> tranHeroSkillList(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
std::vector<HeroSkillRecord>& heroSkills();
}

void saveHeroSkillLists(const Json& sent);
const std::vector<HeroSkillRecord>& getHeroSkillLists();
std::vector<const HeroSkillRecord*> getHeroSkill(const WireId& userHeroId);
void AddHeroSkill(const Json& hskls);
void removeHeroSkill(const WireId& userHeroId);
void ReplaceHeroSkill(const WireId& userHeroId, const Json& hskls);
void UpdateHeroSkillList(const Json& hskls);  // each group's skill

std::vector<ToolRecord> getToolBySkill();  // the books in the bag
std::vector<ToolRecord> getToolBySkillColor();
int getToolIdForUpgradeBook(int skillGroup);  // 0: none leads further
// Whether the book is held, and which one it is.
std::pair<bool, int> getUpgradeBookExist(int skillGroup);

using StaticDataManager::getSystemSkillGroup;
// What training and what locking takes, as changes of the player's ingots.
std::pair<std::vector<int>, std::vector<int>> getSystemSkillTrainPrice(std::span<const int> groups);
using StaticDataManager::getSystemPassiveSkill;
const StaticPassiveSkillRecord* getSystemPassiveSkillGroundId(int skill, int skillGroup);
int getSystemPassiveSkillMaxValue(int skillGroup);

}  // namespace DataManager
}  // namespace client
