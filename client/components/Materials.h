#pragma once

#include <memory>
#include <vector>

#include "client/core/Engine.h"
#include "client/store/Bag.h"

// What it takes to make heroes and pieces better.
namespace client {

// One thing that is needed, and how much of it there is: copper in the purse, items in the bag.
struct Material {
  ItemRef need;
  std::int64_t held = 0;
  std::vector<DropPlace> places;  // stages that drop it

  bool isCopper() const { return need.type == ItemType::copper; }
  std::int64_t missing() const { return std::max<std::int64_t>(0, need.count - held); }
  // Ingots that stand in for what is missing; there are none for copper.
  std::int64_t price() const;
};
std::vector<Material> materialsOf(NodeId node);       // to light it
std::vector<Material> materialsOf(EquipRowId piece);  // for its next quality
bool enough(const std::vector<Material>& materials);

// Its icon with "held/needed" below, and its name when asked for. The middle of the icon is its
// place.
std::shared_ptr<Node> showMaterial(const Material& material, bool named);

// A stage that drops something: its chapter and its name, whether the player may fight there, and
// the way to it. A closed one only says so.
std::string nameOf(const DropPlace& place);
bool isOpen(const DropPlace& place);
void goTo(const DropPlace& place);

// Their names on plates, three in a column. A tap leads there.
struct PlaceColumns {
  Vec2 first;  // where the first name begins
  float apart = 180;
  float size = 16;  // of the text
};
std::shared_ptr<Node> placeColumns(const std::vector<DropPlace>& places, const PlaceColumns& look);

}  // namespace client
