#pragma once

#include <vector>

#include "client/core/Engine.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Label.h"

namespace client {

// Fights that are over, a line each from the top down in a window that scrolls: a seal tells at a
// glance how it went.
class FightRecords : public ScrollArea {
 public:
  struct Line {
    bool won = false;
    std::vector<engine::RichText::Run> text;
  };
  FightRecords(const Rect& window, const std::vector<Line>& lines);
};

}  // namespace client
