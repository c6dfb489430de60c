#pragma once

#include <string>
#include <vector>

#include "client/tables/Cells.h"
#include "client/tables/Ids.h"

// Items, fragments, equipment and gems.
namespace client {

struct StaticToolRecord {
  // The bag that must have room before the item is opened.
  enum class Room { any = 0, equipment = 2, heroes = 3, both = 4 };

  ItemId toolId;
  ItemType type = ItemType::none;
  std::string name;
  std::string description;
  std::string source;
  int color = 0;
  int imgId = 0;
  int nameImgId = 0;
  int animation = 0;
  int price = 0;
  Room checkType = Room::any;
  int sort = 0;
  int goldMerge = 0;  // ingots for each that is missing

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticToolRecord& row) {
  cell("toolId", row.toolId);
  cell("type", row.type);
  cell("name", row.name);
  cell("description", row.description);
  cell("source", row.source);
  cell("color", row.color);
  cell("imgId", row.imgId);
  cell("nameImgId", row.nameImgId);
  cell("animation", row.animation);
  cell("price", row.price);
  cell("checkType", row.checkType);
  cell("sort", row.sort);
  cell("goldMerge", row.goldMerge);
}
inline int keyOf(const StaticToolRecord& row) { return row.toolId.value; }

struct StaticFragmentRecord {
  int fragmentId = 0;
  ItemType mergeToolType = ItemType::none;  // hero or equipment
  int mergeToolId = 0;
  std::string name;
  std::string desc;
  int mergeNeedNum = 0;
  int mergeGainNum = 0;
  int star = 0;
  int fragmentType = 0;  // 1: universal, it stands in for any of its stars
  int imgId = 0;
  int color = 0;
  int swallowExp = 0;
  std::vector<DropPlace> forceInfo;
  // From what it merges into:
  int career = 0;
  std::string heroName;
  bool isSuper = false;

  bool isUniversal() const { return fragmentType == 1; }
  bool isOfHero() const { return mergeToolType == ItemType::hero; }
  std::string icon() const;
  std::string image() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticFragmentRecord& row) {
  cell("toolId", row.fragmentId);
  cell("mergedToolType", row.mergeToolType);
  cell("mergedToolId", row.mergeToolId);
  cell("toolName", row.name);
  cell("desc", row.desc);
  cell("needFragmentNum", row.mergeNeedNum);
  cell("mergedToolNum", row.mergeGainNum);
  cell("star", row.star);
  cell("type", row.fragmentType);
  cell("imgId", row.imgId);
  cell("color", row.color);
  cell("eatExp", row.swallowExp);
  cell("info", row.forceInfo);
}
inline int keyOf(const StaticFragmentRecord& row) { return row.fragmentId; }

enum class EquipSlot { none = 0, weapon = 1, armour = 2, mount = 3 };

struct StaticEquipmentRecord {
  EquipRowId equipId;
  EquipFamilyId predestinedId;
  EquipSlot equipType = EquipSlot::none;
  std::string equipName;
  std::string equipDesc;
  int imgId = 0;
  int equipStar = 0;
  int equipColor = 0;
  int career = 0;
  CharacterId relationHero;
  int stoneHoleNum = 0;
  int life = 0;
  int attack = 0;
  int defense = 0;

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticEquipmentRecord& row) {
  cell("equipId", row.equipId);
  cell("predestinedId", row.predestinedId);
  cell("type", row.equipType);
  cell("equipName", row.equipName);
  cell("equipDesc", row.equipDesc);
  cell("imgId", row.imgId);
  cell("equipStar", row.equipStar);
  cell("equipColor", row.equipColor);
  cell("career", row.career);
  cell("predestinedHeroId", row.relationHero);
  cell("stoneHoleNum", row.stoneHoleNum);
  cell("life", row.life);
  cell("attack", row.attack);
  cell("defense", row.defense);
}
inline int keyOf(const StaticEquipmentRecord& row) { return row.equipId.value; }

// What advancing a piece takes.
struct StaticEquipUpgradeToolRecord {
  EquipRowId equipId;
  ItemType toolType = ItemType::none;
  int toolId = 0;
  int needToolNum = 0;
  std::vector<DropPlace> dropSceneId;
};
template <class Visitor>
void columns(Visitor& cell, StaticEquipUpgradeToolRecord& row) {
  cell("equipId", row.equipId);
  cell("toolType", row.toolType);
  cell("toolId", row.toolId);
  cell("toolNum", row.needToolNum);
  cell("dropSceneId", row.dropSceneId);
}
inline int keyOf(const StaticEquipUpgradeToolRecord& row) { return row.equipId.value; }

struct StaticRefineSoulRecord {
  int refineSoulType = 0;  // 0 the result is random, 1 it is chosen
  EquipSlot equipType = EquipSlot::none;
  int maxLuck = 0;
  int mapId = 0;
  int costValue = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticRefineSoulRecord& row) {
  cell("refineSoulType", row.refineSoulType);
  cell("equipType", row.equipType);
  cell("maxLuck", row.maxLuck);
  cell("mapId", row.mapId);
  cell("costValue", row.costValue);
}
inline int keyOf(const StaticRefineSoulRecord& row) { return row.refineSoulType; }

struct StaticStoneRecord {
  GemId stoneId;
  int stoneType = 0;  // 1 to 9, the attribute it raises
  std::string name;
  std::string description;
  int level = 0;
  int imgId = 0;
  int color = 0;
  int property = 0;
  double stoneValuePercent = 0;  // in hundredths in the file, a fraction here
  GemId upgradeId;               // none at the highest level
  int colorLimit = 0;            // least quality of the piece that takes it
  int succeedMax = 0;            // in hundredths of a per cent
  int succeedMin = 0;
  int protectNum = 0;  // charms that protect a fusion
  int sellPrice = 0;

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticStoneRecord& row) {
  cell("stoneId", row.stoneId);
  cell("stoneType", row.stoneType);
  cell("stoneName", row.name);
  cell("stoneDesc", row.description);
  cell("stoneLevel", row.level);
  cell("imgId", row.imgId);
  cell("stoneColor", row.color);
  cell("stoneValue", row.property);
  cell("stoneValuePercent", row.stoneValuePercent);
  row.stoneValuePercent /= 100;
  cell("upgradStoneId", row.upgradeId);
  cell("equipColor", row.colorLimit);
  cell("upperNum", row.succeedMax);
  cell("lowerNum", row.succeedMin);
  cell("protectNum", row.protectNum);
  cell("sellPrice", row.sellPrice);
}
inline int keyOf(const StaticStoneRecord& row) { return row.stoneId.value; }

// A step of the gem altar, and the ingots that open it.
struct StaticStoneStepPriceRecord {
  int step = 0;
  int price = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticStoneStepPriceRecord& row) {
  cell("groups", row.step);
  cell("consume", row.price);
}
inline int keyOf(const StaticStoneStepPriceRecord& row) { return row.step; }
// A step names the place of its price, whatever its own place; the first gap ends the steps.
void placePrices(std::vector<StaticStoneStepPriceRecord>& rows);

}  // namespace client
