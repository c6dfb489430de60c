/*
 * Holds the current player's pieces of equipment and answers questions about them. Replies are
 * turned into records through the fields functions, then stored in one vector in the player state,
 * where held finds a piece by its id. Who wears a piece is told only by the piece's userHeroId, so
 * dressing and undressing come down to setting or clearing that id. The query functions return
 * pointers into the vector: inserting or removing a piece can leave them dangling, so they should
 * not be kept across such a change.
 */
#include "client/store/Equipment.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client {

// Gives the table row of this kind of piece. An id that the table lacks yields a shared stand-by
// row instead of null, so callers can read the result without a check.
const StaticEquipmentRecord& EquipmentRecord::row() const {
  static const StaticEquipmentRecord unknown = [] {
    StaticEquipmentRecord row;
    // With any career allowed, a piece of unknown kind passes the career filters and still shows
    // up in lists.
    row.career = anyCareer;
    return row;
  }();
  const auto* row = StaticDataManager::getEquipmentBySystemEquipId(equipId);
  return row ? *row : unknown;
}

// Returns a pointer into the given list, so it is valid only as long as that list is unchanged.
const HeroRecord* EquipmentRecord::wearer(const std::vector<HeroRecord>& heroes) const {
  return isWorn() ? findBy(heroes, userHeroId, &HeroRecord::userHeroId) : nullptr;
}
std::string EquipmentRecord::heroName(const std::vector<HeroRecord>& heroes) const {
  const HeroRecord* hero = wearer(heroes);
  return hero ? hero->row().heroName : "";
}

// Weapons count by attack and armour by defence; every other slot, none included, counts by life.
// The base values are used, not the totals.
int EquipmentRecord::mainValue() const {
  switch (equipType) {
    case EquipSlot::weapon:
      return basePhysicAttack;
    case EquipSlot::armour:
      return basePhysicDefense;
    default:
      return baseLife;
  }
}

namespace DataTranslator {
namespace {

// Status and cost stand beside the piece in the reply, but the rate stands inside it, under the
// given key.
EquipmentPreviewRecord preview(const Json& dt, const char* key) {
  const Json& piece = engine::json::at(dt, key);
  return {engine::json::small(dt, "st"), engine::json::small(dt, "co"),
          engine::json::small(piece, "ur"), tranEquipment(piece)};
}

}  // namespace

EquipmentPreviewRecord tranEquipmentPreInfo(const Json& dt) { return preview(dt, "eq"); }
EquipmentPreviewRecord tranEquipmentPreInfoAfterUpdate(const Json& dt) {
  return preview(dt, "eqPre");
}
EquipmentPreviewRecord tranEquipmentUpgradePreInfo(const Json& dt) { return preview(dt, "eq"); }
// Takes the preview from eqPre and fills in the id, slot and price from eq, which describes the
// piece as it is now.
EquipmentPreviewRecord tranEquipmentPreInfoAfterUpgrade(const Json& dt) {
  EquipmentPreviewRecord next = preview(dt, "eqPre");
  // It is still the same piece, and worth what it is worth now.
  const EquipmentRecord now = tranEquipment(engine::json::at(dt, "eq"));
  next.piece.userEquipID = now.userEquipID;
  next.piece.equipType = now.equipType;
  next.piece.recyclePrice = now.recyclePrice;
  return next;
}

}  // namespace DataTranslator

namespace DataManager {
namespace {

std::vector<EquipmentRecord>& pieces() { return current().equipment; }

// Finds a piece for changing it, or null. An empty id is refused at once, so it can't match a
// record that came without one.
EquipmentRecord* held(const WireId& id) {
  return id ? findBy(pieces(), id, &EquipmentRecord::userEquipID) : nullptr;
}

bool suits(const EquipmentRecord& piece, int career) {
  const int needed = piece.row().career;
  return needed == anyCareer || needed == career;
}
// Without a hero there is no career to meet, and every piece suits.
bool suits(const EquipmentRecord& piece, const HeroRecord* hero) {
  return !hero || suits(piece, hero->row().career);
}

}  // namespace

int getEquipStar(EquipRowId id) {
  const auto* row = getEquipmentBySystemEquipId(id);
  return row ? row->equipStar : 0;
}
// Looks among the rows under 1 when a piece was chosen and under 0 otherwise, and takes the first
// for the slot. 0 means that no row was found.
int getEquipEvolveMaxLuck(const WireId& chosen, EquipSlot slot) {
  for (const auto* row : StaticDataManager::tables().refineSoul.all(chosen ? 1 : 0))
    if (row->equipType == slot) return row->maxLuck;
  return 0;
}

// Drops everything held before, so earlier pointers to pieces end here.
void saveEquipmentList(const Json& eqs) { pieces() = readList<EquipmentRecord>(eqs); }

void insertEquipment(EquipmentRecord piece) {
  // Overwriting in place keeps the piece's position in the list and avoids a second entry with the
  // same id.
  if (EquipmentRecord* known = held(piece.userEquipID)) {
    *known = std::move(piece);
  } else {
    pieces().push_back(std::move(piece));
  }
}

void insertEquipmentsWithoutTranslate(const Json& eqs) {
  for (EquipmentRecord& piece : readList<EquipmentRecord>(eqs)) insertEquipment(std::move(piece));
}

// Replaces a held piece as a whole but, unlike insertEquipment, never adds one.
bool saveEquipmentInfo(const Json& sent) {
  if (!sent.is_object()) return false;
  auto piece = readRecord<EquipmentRecord>(sent);
  EquipmentRecord* known = held(piece.userEquipID);
  if (known) *known = std::move(piece);
  return known != nullptr;
}

void UpdateEquipmentAndHeroInfoAfterUpgrade(const Json& dt) {
  saveEquipmentInfo(engine::json::at(dt, "eq"));
  UpdateHeroInfo(engine::json::at(dt, "hero"));
}

// Takes the reply's values but keeps the wearer, kind, slot, advancing level and refining bonuses
// that are already known. They have to be copied before the old record is overwritten. A piece
// that isn't held is ignored.
void UpdateEquipment(const Json& eq) {
  auto piece = readRecord<EquipmentRecord>(eq);
  EquipmentRecord* known = held(piece.userEquipID);
  if (!known) return;
  piece.userHeroId = known->userHeroId;
  piece.equipId = known->equipId;
  piece.equipType = known->equipType;
  piece.upgradeLevel = known->upgradeLevel;
  piece.refineProperty = known->refineProperty;
  *known = std::move(piece);
}

// Handles a reply in which ueid goes on and uueid comes off; either may be missing.
void UpdateEquipmentInfoAfterDress(const Json& dt) {
  const WireId on(engine::json::at(dt, "ueid"));
  const WireId off(engine::json::at(dt, "uueid"));
  // Going on would set the wearer and the step for uueid would then clear it again, leaving the
  // piece unworn.
  if (on && on == off) return;  // it was worn there already
  const bool heroesCame = engine::json::has(dt, "hls");
  UpdateHeroInfos(engine::json::at(dt, "hls"));
  // The new wearer is noted only if the reply brought heroes along; the piece that came off is
  // cleared in either case.
  if (EquipmentRecord* piece = heroesCame ? held(on) : nullptr)
    piece->userHeroId = WireId(engine::json::at(dt, "uhid"));
  if (EquipmentRecord* piece = off ? held(off) : nullptr) piece->userHeroId = WireId();
}

// Entries are applied in turn, and unknown pieces are skipped. An entry with an empty userHeroId
// leaves its piece unworn.
void UpdateHeroInfoAndEquipment(const Json& ueids) {
  if (!ueids.is_array()) return;
  for (const Json& entry : ueids)
    if (EquipmentRecord* piece = held(WireId(engine::json::at(entry, "userEquipId"))))
      piece->userHeroId = WireId(engine::json::at(entry, "userHeroId"));
}

void dressDownEquipmentByIdList(const Json& ueids) {
  if (!ueids.is_array()) return;
  for (const Json& entry : ueids)
    if (EquipmentRecord* piece = held(WireId(engine::json::at(entry, "userEquipId"))))
      piece->userHeroId = WireId();
}

// Clears the wearer of every piece the hero has on, whatever the slot.
void takeOffEquipFromHeroByHeroId(const WireId& userHeroId) {
  for (EquipmentRecord& piece : pieces())
    if (piece.userHeroId == userHeroId) piece.userHeroId = WireId();
}

// Adds the gem for set and clears the socket for any other change. Setting does not look for a gem
// already in that socket, so a replaced one has to be taken out first.
void updateEquipStone(const WireId& userEquipId, GemId gem, int socket, SocketChange change) {
  EquipmentRecord* piece = held(userEquipId);
  if (!piece) return;
  if (change == SocketChange::set) {
    piece->stoneList.push_back({gem, socket});
  } else {
    std::erase_if(piece->stoneList, [&](const SetGem& set) { return set.pos == socket; });
  }
}

// The pieces behind the removed one move up, which shifts what older pointers refer to.
void RemoveEquipmentById(const WireId& userEquipId) {
  std::erase_if(pieces(), [&](const auto& piece) { return piece.userEquipID == userEquipId; });
}

void removeEquipmentSellListAfterSell(const Json& dt) {
  for (const Json& id : engine::json::list(dt, "ueids")) RemoveEquipmentById(WireId(id));
}

const std::vector<EquipmentRecord>& getEquipmentList() { return pieces(); }
const EquipmentRecord* getEquipmentById(const WireId& userEquipId) { return held(userEquipId); }
const EquipmentRecord* getEquipmentBySystemId(EquipRowId id) {
  return findBy(pieces(), id, &EquipmentRecord::equipId);
}
EquipSlot getEquipmentType(const WireId& userEquipId) {
  const EquipmentRecord* piece = held(userEquipId);
  return piece ? piece->equipType : EquipSlot::none;
}
WireId getFirstEquipmentId() { return pieces().empty() ? WireId() : pieces().front().userEquipID; }
int getEquipBagNum() { return static_cast<int>(pieces().size()); }
// Worn pieces count too. Being exactly at the limit is enough: 50 pieces with a limit of 50 give
// true.
bool isReachEquipBagLimit() { return getEquipBagLimit() <= getEquipBagNum(); }

// Pieces for any career are included along with those for the given one.
EquipmentList getEquipmentListByBagType(EquipSlot slot, int career) {
  return select(pieces(), [&](const EquipmentRecord& piece) {
    return piece.equipType == slot && suits(piece, career);
  });
}
// The hero's own pieces are left out, but those worn by other heroes stay in.
EquipmentList getEquipmentListByType(EquipSlot slot, const HeroRecord* hero) {
  return select(pieces(), [&](const EquipmentRecord& piece) {
    return piece.equipType == slot && suits(piece, hero) &&
           !(hero && piece.userHeroId == hero->userHeroId);
  });
}
// Pages show items from the bag instead of pieces; any page but chests and materials gives the
// skill books.
std::vector<ToolRecord> getEquipmentListByType(ItemPage page) {
  switch (page) {
    case ItemPage::chests:
      return getToolByType({ItemType::chest, ItemType(7001), ItemType(9001), ItemType::talisman});
    case ItemPage::materials:
      return getToolByType({ItemType::fragment, ItemType::material});
    default:
      return getToolByType({ItemType::skillBook});
  }
}
EquipmentList getSellEquipmentList() {
  return select(pieces(), [](const EquipmentRecord& piece) { return !piece.isWorn(); });
}
// With slot none nothing is filtered, not even by the hero's career.
EquipmentList getSellEquipmentListByType(EquipSlot slot, const HeroRecord* hero) {
  EquipmentList list = getSellEquipmentList();
  if (slot != EquipSlot::none)
    std::erase_if(list, [&](const EquipmentRecord* piece) {
      return piece->equipType != slot || !suits(*piece, hero);
    });
  return list;
}
// Differs from getSellEquipmentListByType only for slot none, where it gives an empty list instead
// of all unworn pieces.
EquipmentList getEquipmentUnHeroListByType(EquipSlot slot, const HeroRecord* hero) {
  return slot == EquipSlot::none ? EquipmentList() : getSellEquipmentListByType(slot, hero);
}

EquipmentList getEquipmentDress() {
  return select(pieces(), [](const EquipmentRecord& piece) { return piece.isWorn(); });
}
// Among equal prices the first in the list wins. The pointer leads into the store, not into the
// local list, so it may be returned.
const EquipmentRecord* getLowestEquipDress() {
  const EquipmentList worn = getEquipmentDress();
  const auto found = std::ranges::min_element(worn, {}, &EquipmentRecord::recyclePrice);
  return found == worn.end() ? nullptr : *found;
}
EquipmentList getEquipmentListById(const WireId& userHeroId) {
  return select(pieces(), [&](const EquipmentRecord& piece) {
    // Without the test for being worn, an empty hero id would match all the pieces that nobody
    // wears.
    return piece.isWorn() && piece.userHeroId == userHeroId;
  });
}
// Slots with nothing in them have no entry. Should two pieces share a slot, the later one is kept.
std::map<EquipSlot, const EquipmentRecord*> getEquipmentDicById(const WireId& userHeroId) {
  std::map<EquipSlot, const EquipmentRecord*> worn;
  for (const EquipmentRecord* piece : getEquipmentListById(userHeroId))
    worn[piece->equipType] = piece;
  return worn;
}
// Looks only at what this hero wears, while isHasEquipment looks at all that is held.
bool getEquipHasRelationById(EquipFamilyId family, const WireId& userHeroId) {
  return std::ranges::any_of(getEquipmentListById(userHeroId), [&](const EquipmentRecord* piece) {
    return piece->row().predestinedId == family;
  });
}
bool isHasEquipment(EquipFamilyId family) {
  return std::ranges::any_of(
      pieces(), [&](const auto& piece) { return piece.row().predestinedId == family; });
}

void saveEquipEvolveFlag(bool flag) { current().equipEvolveFlag = flag; }
bool getEquipEvolveFlag() { return current().equipEvolveFlag; }

}  // namespace DataManager

void fields(Fields& field, SetGem& gem) {
  field("sid", gem.sid);
  field("pos", gem.pos);
}
void fields(Fields& field, RefineBonus& bonus) {
  field("type", bonus.type);
  field("value", bonus.value);
}
void fields(Fields& field, EquipmentRecord& piece) {
  field("ueid", piece.userEquipID);
  field("uhid", piece.userHeroId);
  field("seid", piece.equipId);
  field("etype", piece.equipType);
  field("elv", piece.equipLevel);
  field("pha", piece.physicalAttack);
  field("phd", piece.physicalDefense);
  field("life", piece.life);
  // The keys with a leading i fill the base values, from which mainValue chooses.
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
void fields(Fields& field, RefineRecord& step) {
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

namespace DataTranslator {
EquipmentRecord tranEquipment(const Json& sent) { return readRecord<EquipmentRecord>(sent); }
RefineRecord tranRefineData(const Json& sent) { return readRecord<RefineRecord>(sent); }
}  // namespace DataTranslator

}  // namespace client
