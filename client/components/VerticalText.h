#pragma once

#include <optional>
#include <string_view>

#include "client/core/PicturesAndTexts.h"

// Texts that run from top to bottom, one sign below the other, downwards from the node.
namespace client {

// Names on figures, plates and lists. Seven signs and more stand in two columns.
class VerticalText : public Node {
 public:
  void setString(std::string_view text, float fontSize = 20, Color color = defaultTextColor);
  // As broad as a sign and as long as one column would be.
  Size size() const override { return size_; }
  void clear() { removeChildren(); }

 protected:
  Rect ownBounds() const override { return {}; }

 private:
  Size size_;
};

// The name on the tall plates of cards and of the hero's own screens.
class HeroName : public Node {
 public:
  void setString(std::string_view name, std::optional<Color> color = {});
  void clear() { removeChildren(); }
};

}  // namespace client
