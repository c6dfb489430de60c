/*
 * Describes the rows of the hero tables, from base figures and quality steps to relations,
 * advancement nodes, star stages and meridians. Beside each row struct, a `columns` template hands
 * a visitor the file's column names with the fields they fill, and `keyOf` gives the number a row
 * is looked up by. The row is passed by writable reference, so the visitor decides what happens to
 * a cell. Star stages need a further pass over the whole list, `carryStageValues`, which depends
 * on the order of the rows and so has to run before they are reordered.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/tables/Cells.h"
#include "client/tables/Ids.h"

// Heroes, and everything that makes them stronger.
namespace client {

constexpr int anyCareer = 100;  // of equipment: whoever likes may wear it

// A character in one quality. What the server decides (life, attack) is here for those that the
// player does not hold.
struct StaticHeroRecord {
  HeroRowId systemHeroId;
  // Shared by the rows of one character in different qualities. Relations and stage limits refer
  // to this id, quality upgrades to `systemHeroId`.
  CharacterId heroId;
  std::string heroName;
  std::string heroDesc;
  int color = 0;  // quality, 0 to 9
  int heroStar = 0;
  int nation = 0;
  int career = 0;
  bool isMan = true;
  bool isSuper = false;
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int hit = 0;
  int dodge = 0;
  int crit = 0;
  int parry = 0;
  int price = 0;
  SkillId plan;        // rage skill
  SkillId normalPlan;  // normal attack
  SkillId skill1, skill2, skill3, skill4;
  int imgId = 0;
  int cardId = 0;
  int modelId = 0;
  int heroNameImgId = 0;
  int fragmentId = 0;  // what merges into this hero

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroRecord& row) {
  cell("systemHeroId", row.systemHeroId);
  cell("heroId", row.heroId);
  cell("heroName", row.heroName);
  cell("heroDesc", row.heroDesc);
  cell("color", row.color);
  cell("heroStar", row.heroStar);
  cell("nation", row.nation);
  cell("career", row.career);
  cell("sex", row.isMan);
  // The names in quotes are those of the file, spelling included; correcting one here would lose
  // the column.
  cell("isSupper", row.isSuper);
  cell("life", row.life);
  cell("attack", row.physicalAttack);
  // Names cross here: the column `defense` fills `physicalDefense`, while the column
  // `physicalDefense` fills `hit`. Pairing them by equal names would mix up the two figures.
  cell("defense", row.physicalDefense);
  cell("physicalDefense", row.hit);  // so it is called in the file
  cell("dodge", row.dodge);
  cell("crit", row.crit);
  cell("parry", row.parry);
  cell("price", row.price);
  cell("plan", row.plan);
  cell("normalPlan", row.normalPlan);
  cell("skill1", row.skill1);
  cell("skill2", row.skill2);
  cell("skill3", row.skill3);
  cell("skill4", row.skill4);
  cell("imgId", row.imgId);
  cell("cardId", row.cardId);
  cell("modelId", row.modelId);
  cell("heroNameImgId", row.heroNameImgId);
  cell("heroFragmentId", row.fragmentId);
}
// Keyed by the row and not by `heroId`, which would make the qualities of one character collide.
inline int keyOf(const StaticHeroRecord& row) { return row.systemHeroId.value; }

// From one quality to the next.
struct StaticHeroUpgradeRecord {
  HeroRowId systemHeroId;
  // Again the id of a hero row, so the next step is found by looking this id up in the same table.
  HeroRowId upgradeHeroId;
  int needLevel = 0;
  int upgradeRate = 0;       // per cent
  int forceUpgradeGold = 0;  // makes it certain
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroUpgradeRecord& row) {
  cell("systemHeroId", row.systemHeroId);
  cell("upgradeHeroId", row.upgradeHeroId);
  cell("needLevel", row.needLevel);
  cell("upgradeRate", row.upgradeRate);
  cell("forceUpgradeGold", row.forceUpgradeGold);
}
// The key is the quality that is left behind: a lookup answers what this hero can become, not
// where it came from.
inline int keyOf(const StaticHeroUpgradeRecord& row) { return row.systemHeroId.value; }

struct StaticHeroLevelRecord {
  int level = 0;
  // A running total, not the cost of one level: if level 3 starts at 300 and level 4 at 500, going
  // from 3 to 4 takes 200.
  std::int64_t exp = 0;  // in all, where the level starts
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroLevelRecord& row) {
  cell("level", row.level);
  cell("exp", row.exp);
}
inline int keyOf(const StaticHeroLevelRecord& row) { return row.level; }

// A relation: it works while the hero wears the piece, or fights beside the others.
struct StaticCombinationSkillRecord {
  CharacterId heroId;
  int skillId = 0;
  std::string skillName;
  std::string skillDesc;
  // A family, not a row, so the relation does not depend on the quality of the piece.
  EquipFamilyId equipId;  // none: it asks for heroes
  CharacterId needHeroId1, needHeroId2, needHeroId3, needHeroId4, needHeroId5;

  // Gathers the heroes asked for in column order and skips empty places: 12, 0, 7, 0, 0 gives 12
  // and 7. The list is empty when no hero is named.
  std::vector<CharacterId> needed() const {
    std::vector<CharacterId> heroes;
    for (const CharacterId id : {needHeroId1, needHeroId2, needHeroId3, needHeroId4, needHeroId5})
      if (id) heroes.push_back(id);
    return heroes;
  }
};
template <class Visitor>
void columns(Visitor& cell, StaticCombinationSkillRecord& row) {
  cell("heroId", row.heroId);
  cell("skillId", row.skillId);
  cell("skillName", row.skillName);
  cell("skillDesc", row.skillDesc);
  cell("equipId", row.equipId);
  cell("needHeroId1", row.needHeroId1);
  cell("needHeroId2", row.needHeroId2);
  cell("needHeroId3", row.needHeroId3);
  cell("needHeroId4", row.needHeroId4);
  cell("needHeroId5", row.needHeroId5);
}
// Relations of the same hero share this key; `skillId` tells them apart.
inline int keyOf(const StaticCombinationSkillRecord& row) { return row.heroId.value; }

// A node of advancement, and what it adds.
struct StaticHeroNodeRecord {
  // Kept together so that a node's additions can be handled as one value, though the file has them
  // as plain columns beside the node's own.
  struct Property {
    int att = 0;
    int def = 0;
    int life = 0;
    int crit = 0;
    int toughness = 0;
    int parry = 0;
    int bogey = 0;  // breaks armour
    int hit = 0;
    int dodge = 0;
  };

  NodeId nodeId;
  int career = 0;
  std::string nodeName;
  Property property;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroNodeRecord& row) {
  cell("nodeId", row.nodeId);
  cell("career", row.career);
  cell("nodeName", row.nodeName);
  cell("att", row.property.att);
  cell("def", row.property.def);
  cell("life", row.property.life);
  cell("crit", row.property.crit);
  cell("toughness", row.property.toughness);
  cell("parry", row.property.parry);
  cell("bogey", row.property.bogey);
  cell("hit", row.property.hit);
  cell("dodge", row.property.dodge);
}
inline int keyOf(const StaticHeroNodeRecord& row) { return row.nodeId.value; }

// What lights a node.
struct StaticHeroNodeToolRecord {
  NodeId nodeId;
  int career = 0;
  ItemType toolType = ItemType::none;
  // Means something only together with `toolType`, which is why it is a plain number and not one
  // of the typed ids.
  int toolId = 0;
  int needNum = 0;
  std::vector<DropPlace> sceneInfo;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroNodeToolRecord& row) {
  cell("nodeId", row.nodeId);
  cell("career", row.career);
  cell("toolType", row.toolType);
  cell("toolId", row.toolId);
  cell("toolNum", row.needNum);
  cell("sceneId", row.sceneInfo);
}
inline int keyOf(const StaticHeroNodeToolRecord& row) { return row.nodeId.value; }

// A star stage of a career.
struct StaticHeroStageRecord {
  enum class Event { end = 0, rankUp = 1, breakThrough = 2 };

  int systemId = 0;
  int career = 0;
  int stage = 0;
  std::string remark;  // the stars as text
  // A ratio of 150 is 0.15.
  int ratio = 0;       // thousandths on the attributes
  Event event = Event::end;
  int needExp = 0;
  int swallowExp = 0;
  int attBase = 0, attAdd = 0;
  int defBase = 0, defAdd = 0;
  int lifeBase = 0, lifeAdd = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroStageRecord& row) {
  cell("id", row.systemId);
  cell("job", row.career);
  cell("starLevel", row.stage);
  cell("remark", row.remark);
  cell("ratio", row.ratio);
  cell("event", row.event);
  cell("exp", row.needExp);
  cell("eatExp", row.swallowExp);
  cell("attBase", row.attBase);
  cell("attAdd", row.attAdd);
  cell("defBase", row.defBase);
  cell("defAdd", row.defAdd);
  // The file says power where the field says life; the same holds for the next column.
  cell("powerBase", row.lifeBase);
  cell("powerAdd", row.lifeAdd);
}
// Packs two numbers into one: career 3, stage 25 gives 3025. This is unique only while stages stay
// within 0 to 999, since stage 1000 of career 2 would equal stage 0 of career 3.
inline int stageKey(int career, int stage) { return career * 1000 + stage; }
// Built from career and stage rather than `systemId`, so a stage can be found without knowing its
// id.
inline int keyOf(const StaticHeroStageRecord& row) { return stageKey(row.career, row.stage); }
// -1 stands for the value of the nearest row above that has one, whatever its career.
void carryStageValues(std::vector<StaticHeroStageRecord>& rows);

struct StaticHeroStageLimitRecord {
  CharacterId heroId;
  std::string heroName;
  int systemId = 0;
  int minStage = 0;
  int maxStage = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroStageLimitRecord& row) {
  cell("heroId", row.heroId);
  cell("heroName", row.heroName);
  cell("id", row.systemId);
  cell("initialLevel", row.minStage);
  cell("maxLevel", row.maxStage);
}
// One limit per character, whatever the quality.
inline int keyOf(const StaticHeroStageLimitRecord& row) { return row.heroId.value; }

// How many copies a breakthrough takes, of a hero who began at one stage and stands at another.
struct StaticHeroStageWasteRecord {
  int starStage = 0;
  int curStage = 0;
  int wasteNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticHeroStageWasteRecord& row) {
  cell("baseId", row.starStage);
  cell("upId", row.curStage);
  cell("num", row.wasteNum);
}
// Borrows the packing of career and stage, with the starting stage in the place of the career:
// begun at 5 and standing at 12 gives 5012. Such keys can equal those of star stages, so the two
// kinds of rows cannot share one table.
inline int keyOf(const StaticHeroStageWasteRecord& row) {
  return stageKey(row.starStage, row.curStage);
}

struct StaticMeridianOpenRecord {
  int meridianType = 0;
  // A plain number, unlike the `NodeId` of advancement; the compiler will not notice if the two
  // are mixed up through `value`.
  int nodeId = 0;
  int career = 0;
  std::string meridianName;
  std::string attributeName;
  int attributeType = 0;
  int needColor = 0;
  int consume = 0;
  int maxLuck = 0;
  int minLuck = 0;
  int luckAdd = 0;
  int mingwenNeed = 0;  // golden pills
  int muhonNeed = 0;    // martial souls
};
template <class Visitor>
void columns(Visitor& cell, StaticMeridianOpenRecord& row) {
  cell("meridianType", row.meridianType);
  cell("nodeId", row.nodeId);
  cell("career", row.career);
  cell("meridianName", row.meridianName);
  cell("attributeName", row.attributeName);
  cell("attributeType", row.attributeType);
  cell("needColor", row.needColor);
  cell("consume", row.consume);
  cell("maxLuck", row.maxLuck);
  cell("minLuck", row.minLuck);
  cell("luckAdd", row.luckAdd);
  cell("mingwenNeed", row.mingwenNeed);
  cell("muhonNeed", row.muhonNeed);
}
inline int keyOf(const StaticMeridianOpenRecord& row) { return row.nodeId; }

struct StaticMeridianUpgradeRecord {
  int meridianType = 0;
  int nodeId = 0;
  int level = 0;
  int value = 0;
  int increment = 0;        // items it takes
  int upgradeRequired = 0;  // soul power it takes
};
template <class Visitor>
void columns(Visitor& cell, StaticMeridianUpgradeRecord& row) {
  cell("meridianType", row.meridianType);
  cell("nodeId", row.nodeId);
  cell("level", row.level);
  cell("value", row.value);
  cell("increment", row.increment);
  cell("upgradeRequired", row.upgradeRequired);
}
// The level is not part of the key: rows for several levels of one node share it, and `level` has
// to be compared to pick the right one.
inline int keyOf(const StaticMeridianUpgradeRecord& row) { return row.nodeId; }

}  // namespace client
