#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Heroes.h"

// Pieces of equipment: what the player holds, who wears it, which gems are set in it.
namespace client {

struct SetGem {
  GemId sid;
  int pos = 0;  // socket, from 1
};
void fields(Fields& field, SetGem& gem);

struct RefineBonus {
  int type = 0;  // 1 attack, otherwise life
  int value = 0;
};
void fields(Fields& field, RefineBonus& bonus);

struct EquipmentRecord {
  static constexpr ItemType type = ItemType::equipment;

  WireId userEquipID;
  WireId userHeroId;  // who wears it; none: nobody
  EquipRowId equipId;
  EquipSlot equipType = EquipSlot::none;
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
  const char* wornText() const { return isWorn() ? "已装备" : "未装备"; }
  // The piece may be anybody's, so its wearer is looked for among the heroes it came with. Null
  // when nobody wears it, or none of them.
  const HeroRecord* wearer(const std::vector<HeroRecord>& heroes) const;
  std::string heroName(const std::vector<HeroRecord>& heroes) const;  // the wearer's
  // The attribute that this kind of piece raises.
  int mainValue() const;
};
void fields(Fields& field, EquipmentRecord& piece);

using EquipmentList = std::vector<const EquipmentRecord*>;

// What the next step of strengthening or advancing will bring.
struct EquipmentPreviewRecord {
  int status = 0;  // 1 possible, -1 not enough copper, -2 level too low
  int cost = 0;
  int upgradeRate = 0;  // per cent
  EquipmentRecord piece;
};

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
void fields(Fields& field, RefineRecord& step);

namespace DataTranslator {
EquipmentRecord tranEquipment(const Json& sent);
RefineRecord tranRefineData(const Json& sent);

// Strengthening: what was asked for, and what comes after the step that was taken.
EquipmentPreviewRecord tranEquipmentPreInfo(const Json& dt);
EquipmentPreviewRecord tranEquipmentPreInfoAfterUpdate(const Json& dt);
// Advancing, in the same way.
EquipmentPreviewRecord tranEquipmentUpgradePreInfo(const Json& dt);
EquipmentPreviewRecord tranEquipmentPreInfoAfterUpgrade(const Json& dt);
}  // namespace DataTranslator

namespace DataManager {

using StaticDataManager::getEquipmentBySystemEquipId;
inline constexpr auto& getEquipInfoById = StaticDataManager::getEquipmentBySystemEquipId;
int getEquipStar(EquipRowId id);
inline constexpr auto& getStaticEquipmentList = StaticDataManager::getEquipmentDic;
// How much luck makes soul refining certain: of any piece, or of one that was chosen.
int getEquipEvolveMaxLuck(const WireId& chosen, EquipSlot slot);

void saveEquipmentList(const Json& eqs);
void insertEquipment(EquipmentRecord piece);  // a held one is replaced where it stands
void insertEquipmentsWithoutTranslate(const Json& eqs);
inline constexpr auto& addEquipmentList = insertEquipmentsWithoutTranslate;
bool saveEquipmentInfo(const Json& sent);  // false when it is not held
// A reply that strengthened or advanced a piece: it and its wearer.
void UpdateEquipmentAndHeroInfoAfterUpgrade(const Json& dt);
// A reply that set or took out gems: what they change of the piece.
void UpdateEquipment(const Json& eq);
void UpdateEquipmentInfoAfterDress(const Json& dt);
// A change of the formation: {userEquipId, userHeroId} for each piece that changed hands.
void UpdateHeroInfoAndEquipment(const Json& ueids);
void dressDownEquipmentByIdList(const Json& ueids);  // {userEquipId} for each
void takeOffEquipFromHeroByHeroId(const WireId& userHeroId);
void updateEquipStone(const WireId& userEquipId, GemId gem, int socket, SocketChange change);
void RemoveEquipmentById(const WireId& userEquipId);
void removeEquipmentSellListAfterSell(const Json& dt);

const std::vector<EquipmentRecord>& getEquipmentList();
const EquipmentRecord* getEquipmentById(const WireId& userEquipId);
const EquipmentRecord* getEquipmentBySystemId(EquipRowId id);  // the first that is held
EquipSlot getEquipmentType(const WireId& userEquipId);
WireId getFirstEquipmentId();
int getEquipBagNum();
bool isReachEquipBagLimit();

// What the hero could wear there, worn pieces included.
EquipmentList getEquipmentListByBagType(EquipSlot slot, int career);
// The same without those that the hero wears; without a hero, all of the kind.
EquipmentList getEquipmentListByType(EquipSlot slot, const HeroRecord* hero = nullptr);
// Screens of equipment have pages for items, too.
enum class ItemPage { chests = 4, materials = 5, books = 6 };
std::vector<ToolRecord> getEquipmentListByType(ItemPage page);
// What nobody wears: all of it, or what is for one place and one hero.
EquipmentList getSellEquipmentList();
EquipmentList getSellEquipmentListByType(EquipSlot slot, const HeroRecord* hero = nullptr);
EquipmentList getEquipmentUnHeroListByType(EquipSlot slot, const HeroRecord* hero = nullptr);

EquipmentList getEquipmentDress();                             // what is worn
const EquipmentRecord* getLowestEquipDress();                  // the cheapest that is worn
EquipmentList getEquipmentListById(const WireId& userHeroId);  // what the hero wears
std::map<EquipSlot, const EquipmentRecord*> getEquipmentDicById(const WireId& userHeroId);
bool getEquipHasRelationById(EquipFamilyId family, const WireId& userHeroId);
bool isHasEquipment(EquipFamilyId family);

// A mark that the formation leaves for soul refining.
void saveEquipEvolveFlag(bool flag);
bool getEquipEvolveFlag();

}  // namespace DataManager

}  // namespace client
