#pragma once

#include <string>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/store/Equipment.h"

// What the cells of the bag and of both sales have in common.
namespace client {

inline constexpr Vec2 firstBagTab{94, 387};

// The icon, and the name in the colour of its quality.
ToolIcon& showThing(ScrollItem& cell, const ItemView& thing);
void showPiece(ScrollItem& cell, const EquipmentRecord& piece);
std::string mainGain(const EquipmentRecord& piece);  // "攻击力+120"

}  // namespace client
