#pragma once

#include <string>
#include <vector>

#include "client/store/Heroes.h"
#include "client/store/Record.h"
#include "client/tables/ItemRows.h"

// Pieces of equipment: what the player holds, who wears it, which gems are set in it.
namespace client {

struct SetGem {
  GemId sid;
  int pos = 0;  // socket, from 1
};
template <class Visitor>
void fields(Visitor& field, SetGem& gem) {
  field("sid", gem.sid);
  field("pos", gem.pos);
}

struct RefineBonus {
  int type = 0;  // 1 attack, otherwise life
  int value = 0;
};
template <class Visitor>
void fields(Visitor& field, RefineBonus& bonus) {
  field("type", bonus.type);
  field("value", bonus.value);
}

struct EquipmentRecord {
  WireId userEquipID;
  WireId userHeroId;  // who wears it; none: nobody
  EquipRowId equipId;
  EquipSlot equType = EquipSlot::none;
  int equipLevel = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int life = 0;
  int basePhysicAttack = 0;
  int basePhysicDefense = 0;
  int baseLife = 0;
  int recyclePrice = 0;
  std::vector<SetGem> stoneList;
  int stoneHoleNum = 0;
  int upgradeLevel = 0;            // what it must reach before it can be advanced
  std::vector<int> stoneProperty;  // what gems add, by the attribute's number less one
  std::vector<double> addVal;
  std::vector<RefineBonus> refineProperty;

  const StaticEquipmentRecord& row() const;
  bool isWorn() const { return static_cast<bool>(userHeroId); }
  const HeroRecord* wearer() const;  // among the player's own heroes
  // The attribute that this kind of piece raises.
  int mainValue() const;
};
template <class Visitor>
void fields(Visitor& field, EquipmentRecord& piece) {
  field("ueid", piece.userEquipID);
  field("uhid", piece.userHeroId);
  field("seid", piece.equipId);
  field("etype", piece.equType);
  field("elv", piece.equipLevel);
  field("pha", piece.physicalAttack);
  field("phd", piece.physicalDefense);
  field("life", piece.life);
  field("ipha", piece.basePhysicAttack);
  field("iphd", piece.basePhysicDefense);
  field("ilife", piece.baseLife);
  field("pric", piece.recyclePrice);
  field("dsl", piece.stoneList);
  field("shn", piece.stoneHoleNum);
  field("al", piece.upgradeLevel);
  field("val", piece.stoneProperty);
  field("addval", piece.addVal);
  field("reval", piece.refineProperty);
}

using EquipmentList = std::vector<const EquipmentRecord*>;

// What the next step of strengthening or advancing will bring.
struct EquipmentPreviewRecord {
  int status = 0;  // 1 possible, -1 not enough copper, -2 level too low
  int cost = 0;
  int upgradeRate = 0;  // per cent
  EquipmentRecord piece;
};
EquipmentPreviewRecord tranEquipmentPreInfo(const Json& dt, const char* pieceKey);

struct RefineRecord {
  int consumeType = 0;
  int consumeValue = 0;
  int level = 0;
  int nextLevel = 0;
  int power = 0;
  int nextPower = 0;
  int propertyType = 0;
  int propertyValue = 0;
  int type = 0;
  int gold = 0;
};
template <class Visitor>
void fields(Visitor& field, RefineRecord& step) {
  field("cotp", step.consumeType);
  field("cova", step.consumeValue);
  field("lv", step.level);
  field("lvnex", step.nextLevel);
  field("pow", step.power);
  field("pownex", step.nextPower);
  field("protp", step.propertyType);
  field("prova", step.propertyValue);
  field("tp", step.type);
  field("co", step.gold);
}

namespace DataManager {

void saveEquipmentList(const Json& eqs);
void insertEquipment(EquipmentRecord piece);  // a held one is replaced where it stands
bool saveEquipmentInfo(const Json& sent);     // false when it is not held
// A reply that strengthened or advanced a piece: it and its wearer.
void UpdateEquipmentAndHeroInfoAfterUpgrade(const Json& dt);
void UpdateEquipmentInfoAfterDress(const Json& dt);
// A change of the formation: {userEquipId, userHeroId} for each piece that changed hands.
void UpdateHeroInfoAndEquipment(const Json& ueids);
void takeOffEquipFromHeroByHeroId(const WireId& userHeroId);
void RemoveEquipmentById(const WireId& userEquipId);
void RemoveEquipments(const Json& ueids);

const std::vector<EquipmentRecord>& getEquipmentList();
const EquipmentRecord* getEquipmentById(const WireId& userEquipId);
// What the hero could wear there, worn pieces included.
EquipmentList getEquipmentListByBagType(EquipSlot slot, int career);
EquipmentList getSellEquipmentList();  // what nobody wears
EquipmentList getEquipmentOfHero(const WireId& userHeroId);
const EquipmentRecord* getEquipmentOfHero(const WireId& userHeroId, EquipSlot slot);
const EquipmentRecord* getLowestEquipDress();  // the cheapest that is worn
bool getEquipHasYuanFenById(EquipFamilyId family, const WireId& userHeroId);
bool isHasEquipment(EquipFamilyId family);
int getEquipBagNum();
bool isReachEquipBagLimit();
int getEquipEvolveMaxLuck(bool chosen, EquipSlot slot);

}  // namespace DataManager

}  // namespace client
