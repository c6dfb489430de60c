#pragma once

#include <string_view>
#include <vector>

#include "engine/graphics/Fonts.h"

namespace engine {

class Painter;

// Whether a line may end between two characters: at either side of Chinese ones, and after blanks,
// but not between a number and what it counts.
bool mayBreak(char32_t before, char32_t after);

// Where each character of a text lies, from the lower left corner of its box.
class TextLayout {
 public:
  TextLayout() = default;
  TextLayout(Fonts& fonts, std::string_view text, const TextStyle& style);

  Size size() const { return size_; }
  int lineCount() const { return lineCount_; }
  bool overflows() const { return overflows_; }
  Vec2 end() const { return end_; }  // the lower left corner of what would be typed next
  void draw(Painter& painter, const TextStyle& style) const;

 private:
  struct Character {
    char32_t code;
    const Glyph* glyph;
    const Glyph* outline;
    Vec2 pen;
  };
  struct Line {
    std::size_t first = 0, end = 0;
    float width = 0;
  };

  std::vector<Line> breakLines(float width) const;

  std::shared_ptr<Font> font_;  // holds the glyphs
  std::vector<Character> characters_;
  Size size_;
  Vec2 end_;
  int lineCount_ = 0;
  bool overflows_ = false;
};

}  // namespace engine
