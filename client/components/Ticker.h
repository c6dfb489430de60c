#pragma once

#include "client/core/Engine.h"
#include "engine/controls/ScrollArea.h"

namespace client {

// A window through which a line of text runs, on its `content`. It fades at both ends, and no
// finger moves it.
class Ticker : public ScrollArea {
 public:
  explicit Ticker(const Rect& window)
      : ScrollArea({window.width, window.height}, Axis::horizontal) {
    setPosition({window.x, window.y});
    setDraggable(false);
  }
};

}  // namespace client
