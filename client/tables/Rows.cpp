// What rows know to tell beyond their columns.
#include <algorithm>

#include "client/tables/CampaignRows.h"
#include "client/tables/ContestRows.h"
#include "client/tables/EventRows.h"
#include "client/tables/HeroRows.h"
#include "client/tables/ItemRows.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/TowerRows.h"

namespace client {

// In these six columns -1 means the value of the row before. Each column is filled on its own from
// top to bottom, so the rows must still be in their listed order: 5, -1, -1, 8 becomes 5, 5, 5, 8.
// A -1 in the first row becomes 0.
void carryStageValues(std::vector<StaticHeroStageRecord>& rows) {
  using Stage = StaticHeroStageRecord;
  for (int Stage::*const value : {&Stage::attBase, &Stage::attAdd, &Stage::defBase, &Stage::defAdd,
                                  &Stage::lifeBase, &Stage::lifeAdd}) {
    int carried = 0;
    for (Stage& row : rows) {
      if (row.*value == -1) row.*value = carried;
      carried = row.*value;
    }
  }
}

std::string StaticHeroRecord::icon() const { return ResourcesManager::getHeroIcon(imgId); }
std::string StaticForcesRecord::icon() const { return ResourcesManager::getHeroIcon(imgId); }
std::string StaticToolRecord::icon() const { return ResourcesManager::getToolIcon(imgId); }
std::string StaticEquipmentRecord::icon() const { return ResourcesManager::getToolIcon(imgId); }
std::string StaticStoneRecord::icon() const { return ResourcesManager::getStoneIcon(imgId); }
// isOfHero decides which folder imgId belongs to; the same number names different pictures for
// heroes and tools.
std::string StaticFragmentRecord::icon() const {
  return isOfHero() ? ResourcesManager::getHeroIcon(imgId) : ResourcesManager::getToolIcon(imgId);
}

std::string StaticFragmentRecord::image() const {
  return isOfHero() ? ResourcesManager::getHeroCard(imgId) : ResourcesManager::getTool(imgId);
}

// The price of step n is in the nth row of the list, whatever step that row has. Steps 2, 1, 0
// with prices 10, 20, 30 leave step 2 with 20 and step 1 with 10.
void placePrices(std::vector<StaticStoneStepPriceRecord>& rows) {
  // A full copy is needed, because prices may come from rows that are removed next or that the
  // loop has already overwritten.
  const auto listed = rows;
  // Cuts the list at the first row with step 0, along with all that follows. Without such a row
  // nothing is removed.
  rows.erase(std::ranges::find(rows, 0, &StaticStoneStepPriceRecord::step), rows.end());
  for (StaticStoneStepPriceRecord& row : rows) {
    const auto place = static_cast<std::size_t>(row.step) - 1;
    // A step past the end of the list gets 0. So does a negative one, which turns into a huge
    // number as std::size_t.
    row.price = place < listed.size() ? listed[place].price : 0;
  }
}

// Adds up all waves, whatever their order, and gives 0 when there are none. Each entry must point
// to a wave.
int StaticForcesGroupRecord::needPower() const {
  int sum = 0;
  for (const auto& [order, wave] : forces) sum += wave->needPower;
  return sum;
}

std::string StaticTowerStageRecord::icon() const {
  return ResourcesManager::getHeroIcon(bossImgId);
}

void countStages(std::vector<StaticTowerStageRecord>& rows) {
  int count = 0;
  for (StaticTowerStageRecord& row : rows) row.index = ++count;
}

void leaveOutHidden(std::vector<StaticEventRecord>& rows) {
  std::erase_if(rows, [](const StaticEventRecord& row) { return row.imgId == 0; });
}

}  // namespace client
