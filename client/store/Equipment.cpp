#include "client/store/Equipment.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client {

const StaticEquipmentRecord& EquipmentRecord::row() const {
  static const StaticEquipmentRecord unknown = [] {
    StaticEquipmentRecord row;
    row.career = anyCareer;
    return row;
  }();
  const auto* row = StaticDataManager::getEquipmentBySystemEquipId(equipId);
  return row ? *row : unknown;
}

const HeroRecord* EquipmentRecord::wearer() const {
  return isWorn() ? DataManager::getHeroById(userHeroId) : nullptr;
}

int EquipmentRecord::mainValue() const {
  switch (equType) {
    case EquipSlot::weapon:
      return physicalAttack;
    case EquipSlot::armour:
      return physicalDefense;
    default:
      return life;
  }
}

EquipmentPreviewRecord tranEquipmentPreInfo(const Json& dt, const char* pieceKey) {
  const Json& piece = engine::json::at(dt, pieceKey);
  return {engine::json::small(dt, "st"), engine::json::small(dt, "co"),
          engine::json::small(piece, "ur"), readRecord<EquipmentRecord>(piece)};
}

namespace DataManager {
namespace {

std::vector<EquipmentRecord>& pieces() {
  return current().equipment;
}

EquipmentRecord* held(const WireId& id) {
  return findBy(pieces(), id, &EquipmentRecord::userEquipID);
}

}  // namespace

void saveEquipmentList(const Json& eqs) {
  pieces() = readList<EquipmentRecord>(eqs);
}

void insertEquipment(EquipmentRecord piece) {
  if (EquipmentRecord* known = held(piece.userEquipID)) {
    *known = std::move(piece);
  } else {
    pieces().push_back(std::move(piece));
  }
}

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

void UpdateEquipmentInfoAfterDress(const Json& dt) {
  const WireId on(engine::json::at(dt, "ueid"));
  const WireId off(engine::json::at(dt, "uueid"));
  if (on == off) return;
  const bool heroesCame = engine::json::has(dt, "hls");
  UpdateHeroInfos(engine::json::at(dt, "hls"));
  if (EquipmentRecord* piece = heroesCame ? held(on) : nullptr)
    piece->userHeroId = WireId(engine::json::at(dt, "uhid"));
  if (EquipmentRecord* piece = off ? held(off) : nullptr) piece->userHeroId = WireId();
}

void UpdateHeroInfoAndEquipment(const Json& ueids) {
  if (!ueids.is_array()) return;
  for (const Json& entry : ueids)
    if (EquipmentRecord* piece = held(WireId(engine::json::at(entry, "userEquipId"))))
      piece->userHeroId = WireId(engine::json::at(entry, "userHeroId"));
}

void takeOffEquipFromHeroByHeroId(const WireId& userHeroId) {
  for (EquipmentRecord& piece : pieces())
    if (piece.userHeroId == userHeroId) piece.userHeroId = WireId();
}

void RemoveEquipmentById(const WireId& userEquipId) {
  std::erase_if(pieces(), [&](const auto& piece) { return piece.userEquipID == userEquipId; });
}

void RemoveEquipments(const Json& ueids) {
  if (!ueids.is_array()) return;
  for (const Json& id : ueids) RemoveEquipmentById(WireId(id));
}

const std::vector<EquipmentRecord>& getEquipmentList() {
  return pieces();
}
const EquipmentRecord* getEquipmentById(const WireId& userEquipId) {
  return held(userEquipId);
}
EquipmentList getEquipmentListByBagType(EquipSlot slot, int career) {
  return select(pieces(), [&](const EquipmentRecord& piece) {
    const int needed = piece.row().career;
    return piece.equType == slot && (needed == anyCareer || needed == career);
  });
}
EquipmentList getSellEquipmentList() {
  return select(pieces(), [](const EquipmentRecord& piece) { return !piece.isWorn(); });
}
EquipmentList getEquipmentOfHero(const WireId& userHeroId) {
  return select(pieces(), [&](const EquipmentRecord& piece) {
    return piece.isWorn() && piece.userHeroId == userHeroId;
  });
}
const EquipmentRecord* getEquipmentOfHero(const WireId& userHeroId, EquipSlot slot) {
  const EquipmentRecord* worn = nullptr;
  for (const EquipmentRecord* piece : getEquipmentOfHero(userHeroId))
    if (piece->equType == slot) worn = piece;
  return worn;
}
const EquipmentRecord* getLowestEquipDress() {
  const EquipmentList worn =
      select(pieces(), [](const EquipmentRecord& piece) { return piece.isWorn(); });
  const auto found = std::ranges::min_element(worn, {}, &EquipmentRecord::recyclePrice);
  return found == worn.end() ? nullptr : *found;
}
bool getEquipHasYuanFenById(EquipFamilyId family, const WireId& userHeroId) {
  return std::ranges::any_of(getEquipmentOfHero(userHeroId), [&](const EquipmentRecord* piece) {
    return piece->row().predestinedId == family;
  });
}
bool isHasEquipment(EquipFamilyId family) {
  return std::ranges::any_of(
      pieces(), [&](const auto& piece) { return piece.row().predestinedId == family; });
}
int getEquipBagNum() {
  return static_cast<int>(pieces().size());
}
bool isReachEquipBagLimit() {
  return getUserInfo().equipBagLimit <= getEquipBagNum();
}
int getEquipEvolveMaxLuck(bool chosen, EquipSlot slot) {
  for (const auto* row : StaticDataManager::tables().refineSoul.all(chosen))
    if (row->equipType == slot) return row->maxLuck;
  return 0;
}

}  // namespace DataManager
}  // namespace client
