#pragma once

#include "client/store/Equipment.h"

// The orders in which pieces are listed. Those that no rule tells apart keep their places.
namespace client::EquipmentListSorter {

// The given hero's pieces first, then those of the formation by its places, then the other worn
// ones.
void compareFightPosDesc(EquipmentList& pieces, const WireId& userHeroId);
void IsDressedColorTypeLevelDesc(EquipmentList& pieces);
void IsDressedLevelColorStarDesc(EquipmentList& pieces);
void LevelStarColorDesc(EquipmentList& pieces);
void LevelStarColorAsc(EquipmentList& pieces);
void RecycleColorTypeLevelDesc(EquipmentList& pieces);  // the cheapest first

}  // namespace client::EquipmentListSorter
