#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/graphics/Geometry.h"

namespace engine {

enum class Align { left, center, right };
enum class VerticalAlign { top, middle, bottom };

// How a text looks.
struct TextStyle {
  std::string font;  // empty: the game's text font, see Fonts::setDefault
  float size = 20;
  Color color;
  Align align = Align::center;
  VerticalAlign valign = VerticalAlign::middle;
  std::optional<Color> outline;  // one point wide, not part of the size
  // Width 0: as wide as the text. Height 0 with a width: grows with the text, which wraps between
  // any two Chinese characters and at blanks. With both, only the lines that fit are drawn, at
  // least one.
  Size box;
};

// Font files, opened once, and their glyphs. A glyph that a font lacks draws nothing and is logged
// once.
class Fonts {
 public:
  explicit Fonts(const class Files& files);
  ~Fonts();

  void setDefault(std::string font);
  const std::string& defaultFont() const;
  Size measure(std::string_view text, const TextStyle& style);

  struct Store;
  Store& store() { return *store_; }

 private:
  std::unique_ptr<Store> store_;
};

}  // namespace engine
