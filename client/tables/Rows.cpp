// What rows know to tell beyond their columns.
#include "client/tables/CampaignRows.h"
#include "client/tables/ContestRows.h"
#include "client/tables/HeroRows.h"
#include "client/tables/ItemRows.h"
#include "client/tables/ResourcesManager.h"
#include "engine/base/Text.h"

namespace client {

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

std::string StaticFragmentRecord::icon() const {
  return isOfHero() ? ResourcesManager::getHeroIcon(imgId) : ResourcesManager::getToolIcon(imgId);
}

std::string StaticFragmentRecord::image() const {
  return isOfHero() ? ResourcesManager::getHeroCard(imgId) : ResourcesManager::getTool(imgId);
}

int StaticForcesGroupRecord::needPower() const {
  int sum = 0;
  for (const auto& [order, wave] : forces) sum += wave->needPower;
  return sum;
}

void readCell(std::string_view text, ItemRef& gift) {
  gift = {};
  const auto entries = cellEntries(text);
  if (entries.empty() || entries[0].size() < 3) return;
  const auto number = [&](int place) {
    return engine::text::whole(entries[0][static_cast<std::size_t>(place)]).value_or(0);
  };
  gift = {static_cast<ItemType>(number(1)), static_cast<int>(number(0)), number(2)};
}

}  // namespace client
