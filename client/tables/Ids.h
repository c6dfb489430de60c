#pragma once

#include <compare>
#include <cstdint>
#include <functional>

// Ids of different things are different types, so that a stage's number cannot end up where a hero
// is meant. 0 stands for "none" in every table.
namespace client {

template <class Thing>
struct Id {
  using IdTag = Thing;
  int value = 0;

  constexpr Id() = default;
  constexpr explicit Id(int number) : value(number) {}
  constexpr explicit operator bool() const { return value != 0; }
  friend constexpr auto operator<=>(Id, Id) = default;
};

using HeroRowId = Id<struct HeroRowTag>;      // `systemHeroId`: a character in one quality
using CharacterId = Id<struct CharacterTag>;  // `heroId`: the same person in all qualities
using EquipRowId = Id<struct EquipRowTag>;    // `equipId`: a piece in one quality
using EquipFamilyId =
    Id<struct EquipFamilyTag>;      // `predestinedId`: the same piece in all qualities
using ItemId = Id<struct ItemTag>;  // `toolId`
using GemId = Id<struct GemTag>;    // `stoneId`
using SkillId = Id<struct SkillTag>;
using ChapterId = Id<struct ChapterTag>;  // `sceneId`
using StageId = Id<struct StageTag>;      // `groupId`: one or more waves
using WaveId = Id<struct WaveTag>;        // `forcesId`
using GiftBagId = Id<struct GiftBagTag>;
using NodeId = Id<struct NodeTag>;  // of advancement

enum class ItemType {
  none = 0,
  ingots = 1,  // premium currency
  copper = 2,
  militaryOrder = 3,
  stamina = 4,
  experience = 5,
  heroBag = 6,
  equipmentBag = 7,
  prestige = 8,
  divineSoul = 9,
  martialSoul = 10,
  soulPower = 11,
  jade = 13,
  pills = 14,
  honour = 15,
  material = 1001,
  equipment = 2001,
  hero = 3001,
  chest = 4001,
  fragment = 5001,
  skillBook = 6001,
  talisman = 10001,
  gem = 11001,
  prizeCard = 13001,  // the operator sends what it wins
  riddleCard = 14001,
};
constexpr bool isPrizeCard(ItemType type) {
  return type == ItemType::prizeCard || type == ItemType::riddleCard;
}

// The one way to name an item: what kind, which one, how many.
struct ItemRef {
  ItemType type = ItemType::none;
  int id = 0;
  std::int64_t count = 0;

  friend bool operator==(const ItemRef&, const ItemRef&) = default;
};

}  // namespace client

template <class Thing>
struct std::hash<client::Id<Thing>> {
  std::size_t operator()(client::Id<Thing> id) const { return std::hash<int>()(id.value); }
};
