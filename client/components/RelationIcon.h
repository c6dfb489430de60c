#pragma once

#include "client/components/ItemIcon.h"
#include "client/components/TextColumn.h"

namespace client {

// Who, or what, belongs to a relation: veiled when the player has none, shining while it works.
struct RelationMark {
  bool missing = false;
  bool active = false;
};
std::shared_ptr<ToolIcon> relationIcon(const ItemRef& item, const RelationMark& mark);

// Taps on these icons tell where they can be had.
using RelationIcons = std::vector<std::shared_ptr<ToolIcon>>;
void tellSources(TextColumn& column, RelationIcons icons);

}  // namespace client
