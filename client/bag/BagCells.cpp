#include "client/bag/BagCells.h"

#include <algorithm>

#include "client/components/HeroPictures.h"
#include "client/core/Utils.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{70, 92};
constexpr float widestName = 118;
constexpr int pickaxe = 11201;  // drawn larger than all others

}  // namespace

ToolIcon& showThing(ScrollItem& cell, const ItemView& thing) {
  const auto icon = cell.put<ToolIcon>(iconPlace, 3, thing);
  if (thing.ref.type != ItemType::equipment && thing.ref.id == pickaxe) icon->setImgScale(0.8F);
  cell.text("name", thing.name);
  Node& name = cell.node("name");  // those of fragments are the longest
  name.setScale(std::min(1.F, widestName / std::max(1.F, name.size().width)));
  cell.textColor("name", nameColor(thing.color));
  return *icon;
}

void showPiece(ScrollItem& cell, const EquipmentRecord& piece) {
  const StaticEquipmentRecord& row = piece.row();
  ToolIcon& icon = showThing(cell, viewOf(piece));
  icon.setLevel(piece.equipLevel);
  icon.setStar(row.equipStar);
  if (row.career < anyCareer) icon.setCareerIcon(row.career);
}

std::string mainGain(const EquipmentRecord& piece) {
  const char* name = piece.equType == EquipSlot::weapon   ? "攻击力+"
                     : piece.equType == EquipSlot::armour ? "防御力+"
                                                          : "生命值+";
  return name + shortNumber(piece.mainValue());
}

}  // namespace client
