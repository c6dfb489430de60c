#include "client/bag/BagCells.h"

#include <fmt/format.h>

#include "client/components/HeroPictures.h"
#include "client/store/Equipment.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{70, 92};
constexpr float widestName = 118, smallestName = 14;
constexpr int pickaxe = 11201;  // drawn larger than all others

// Some fragments have long names.
void fit(StrokeLabel& name) {
  while (name.size().width > widestName && name.label().style().size > smallestName) {
    TextStyle style = name.label().style();
    style.size -= 2;
    name.label().setStyle(style);
  }
}

}  // namespace

ToolIcon& showThing(ScrollItem& cell, const ItemView& thing) {
  const auto icon = cell.put<ToolIcon>(iconPlace, 3, thing);
  if (thing.ref.type != ItemType::equipment && thing.ref.id == pickaxe) icon->setImgScale(0.8F);
  cell.text("name", thing.name);
  cell.textColor("name", nameColor(thing.color));
  tintForName(cell.node("word_bg"), nameColor(thing.color));
  fit(dynamic_cast<StrokeLabel&>(cell.node("name")));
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
  const char* name = piece.equipType == EquipSlot::weapon   ? "攻击力+"
                     : piece.equipType == EquipSlot::armour ? "防御力+"
                                                            : "生命值+";
  return name + fmt::to_string(piece.mainValue());
}

}  // namespace client
