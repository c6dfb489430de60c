#pragma once

#include <string>

#include "client/components/Growing.h"
#include "client/components/UIPanel.h"
#include "client/store/Equipment.h"

// What the screens that make a piece better have at their left: its card, its name, and the light
// when it has become better.
namespace client {

constexpr Vec2 pieceCardPlace{180, 216};

// Whether it is worn, and by whom: "已装备: 小砚".
std::string wornBy(const EquipmentRecord& piece);
// What its main value is: "攻击" for a weapon.
const char* mainValueName(const EquipmentRecord& piece);
// In the colour of its quality.
void showNameOf(UIPanel& panel, const EquipmentRecord& piece);
// A small card with its stars and level, and the name.
void showCardOf(UIPanel& panel, const EquipmentRecord& piece);
Burst betterLight(bool covers);

}  // namespace client
