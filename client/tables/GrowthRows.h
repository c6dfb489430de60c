#pragma once

#include "client/tables/Cells.h"

// What heroes and pieces can become. Installations may lack these files: their tables are empty
// then.
namespace client {

// What a rebirth takes, and who comes of it.
struct StaticRegenerateFilterRecord {
  int preHeroId = 0;
  int postHeroId = 0;
  int pillNum = 0;
  int contractNum = 0;
  int heroNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticRegenerateFilterRecord& row) {
  cell("preHeroId", row.preHeroId);
  cell("postHeroId", row.postHeroId);
  cell("pillNum", row.pillNum);
  cell("contractNum", row.contractNum);
  cell("heroNum", row.heroNum);
}
inline int keyOf(const StaticRegenerateFilterRecord& row) { return row.preHeroId; }

struct RefineSoulMapRecord {
  int equipId = 0;
  int mapId = 0;
};
template <class Visitor>
void columns(Visitor& cell, RefineSoulMapRecord& row) {
  cell("equipId", row.equipId);
  cell("mapId", row.mapId);
}
inline int keyOf(const RefineSoulMapRecord& row) { return row.equipId; }

struct HeroUpgradeToolRecord {
  int systemHeroId = 0;
  int upgradeHeroId = 0;
  int toolTypeId = 0;
  int toolId = 0;
  int toolNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, HeroUpgradeToolRecord& row) {
  cell("systemHeroId", row.systemHeroId);
  cell("upgradeHeroId", row.upgradeHeroId);
  cell("toolTypeId", row.toolTypeId);
  cell("toolId", row.toolId);
  cell("toolNum", row.toolNum);
}
inline int keyOf(const HeroUpgradeToolRecord& row) { return row.systemHeroId; }

}  // namespace client
