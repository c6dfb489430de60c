#include "client/equipment/PieceOnShow.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Cards.h"
#include "client/core/Quality.h"

namespace client {

std::string wornBy(const EquipmentRecord& piece) {
  return piece.isWorn()
             ? fmt::format("{}: {}", piece.wornText(), piece.heroName(DataManager::getHeroList()))
             : piece.wornText();
}

const char* mainValueName(const EquipmentRecord& piece) {
  return piece.equipType == EquipSlot::weapon   ? "攻击"
         : piece.equipType == EquipSlot::armour ? "防御"
                                                : "生命";
}

void showNameOf(UIPanel& panel, const EquipmentRecord& piece) {
  panel.text("equip_name", piece.row().equipName);
  panel.textColor("equip_name", qualityColor(piece.row().equipColor));
}

void showCardOf(UIPanel& panel, const EquipmentRecord& piece) {
  const auto card = std::make_shared<GameSmallCard>(viewOf(piece));
  card->setStar(std::max(1, piece.row().equipStar));
  card->setLevel(piece.equipLevel);
  card->setPosition(pieceCardPlace);
  panel.setChild("card", card, 1);
  showNameOf(panel, piece);
}

Burst betterLight(bool covers) {
  return {.effect = 12, .at = pieceCardPlace, .scale = 0.9F, .covers = covers};
}

}  // namespace client
