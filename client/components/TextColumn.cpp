#include "client/components/TextColumn.h"

#include <algorithm>

#include "client/core/PicturesAndTexts.h"

namespace client {

TextColumn::TextColumn(const Rect& window)
    : ScrollArea({window.width, window.height}, Axis::vertical),
      top_(content().add<Node>()),
      window_{window.width, window.height} {
  setPosition({window.x, window.y});
  goOn(0);
}

void TextColumn::put(const std::shared_ptr<Node>& node, Vec2 at) {
  node->setPosition({at.x, at.y - depth_});
  top_->addChild(node);
}

std::shared_ptr<Label> TextColumn::write(std::string_view text, Vec2 at, float width, float size) {
  auto label =
      createLabel(text, {.size = size, .color = ink_, .align = Align::left, .box = {width, 0}});
  label->setAnchor({0, 1});
  put(label, at);
  return label;
}

void TextColumn::goOn(float by) {
  depth_ += by;
  const float height = std::max(depth_, window_.height);
  top_->setPosition({0, height});
  setContentSize({window_.width, height});
  setDraggable(depth_ > window_.height);
  showStart();
}

}  // namespace client
