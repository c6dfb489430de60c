/*
 * Puts lists of equipment into the orders that screens ask for. Each function passes orderBy its
 * rules by importance, and a later rule counts only where the earlier ones are equal. The lists
 * hold pointers, so the pieces themselves stay where they are in the store.
 */
#include "client/store/EquipmentListSorter.h"

#include <map>

#include "client/store/Lists.h"

namespace client::EquipmentListSorter {
namespace {

// What the orders ask about a piece

constexpr auto level = &EquipmentRecord::equipLevel;
constexpr auto type = &EquipmentRecord::equipType;
constexpr auto isDressed = &EquipmentRecord::isWorn;
// Star, colour and career come from the table row, not from the held piece.
int star(const EquipmentRecord& piece) { return piece.row().equipStar; }
int color(const EquipmentRecord& piece) { return piece.row().equipColor; }
int career(const EquipmentRecord& piece) { return piece.row().career; }

}  // namespace

void compareFightPosDesc(EquipmentList& pieces, const WireId& userHeroId) {
  std::map<WireId, int> place;
  for (const HeroRecord* hero : DataManager::getFightHeros())
    place.emplace(hero->userHeroId, hero->pos);
  // Overrides the hero's place in the formation, or adds one for a hero outside it.
  if (userHeroId) place[userHeroId] = 0;
  constexpr int offTheFormation = 100;
  // A lower number comes first: a hero in place 3 gives 3, a wearer off the formation 100, and an
  // unworn piece 101.
  const auto wearer = [&](const EquipmentRecord& piece) {
    if (!piece.isWorn()) return offTheFormation + 1;
    const auto found = place.find(piece.userHeroId);
    return found == place.end() ? offTheFormation : found->second;
  };
  orderBy(pieces, wearer, most(star), most(career), most(level), most(color), type);
}
void IsDressedColorTypeLevelDesc(EquipmentList& pieces) {
  orderBy(pieces, most(isDressed), most(color), type, most(level));
}
void IsDressedLevelColorStarDesc(EquipmentList& pieces) {
  orderBy(pieces, most(isDressed), most(level), most(color), most(star));
}
void LevelStarColorDesc(EquipmentList& pieces) {
  orderBy(pieces, most(level), most(star), most(color));
}
void LevelStarColorAsc(EquipmentList& pieces) { orderBy(pieces, level, star, color); }
// Goes by price, then level, colour and slot, each from low to high.
void RecycleColorTypeLevelDesc(EquipmentList& pieces) {
  orderBy(pieces, &EquipmentRecord::recyclePrice, level, color, type);
}

}  // namespace client::EquipmentListSorter
