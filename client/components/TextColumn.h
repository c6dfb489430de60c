#pragma once

#include <string_view>

#include "client/core/Engine.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Label.h"

namespace client {

// A window that scrolls over texts and pictures, filled from its top downwards. Places count from
// where the filling stands: x to the right, y upwards.
//
//   const auto rules = panel().add<TextColumn>(Rect{100, 60, 580, 300});
//   rules->goOn(rules->write(text, {0, 0}, 580)->size().height + 8);
class TextColumn : public ScrollArea {
 public:
  explicit TextColumn(const Rect& window);

  void put(const std::shared_ptr<Node>& node, Vec2 at);
  // From its upper left corner on.
  std::shared_ptr<Label> write(std::string_view text, Vec2 at, float width = 0, float size = 16);
  void onWood() { ink_ = {241, 225, 187}; }  // light texts from here on
  void goOn(float by);                       // downwards; the window shows the top again

 private:
  std::shared_ptr<Node> top_;
  Size window_;
  Color ink_{70, 53, 26};
  float depth_ = 0;
};

}  // namespace client
