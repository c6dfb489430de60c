#pragma once

#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Files;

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

// One character as a picture. Its place is that of its lower left corner, from the pen on the
// baseline.
struct Glyph {
  std::shared_ptr<const Texture> texture;  // none for a blank
  Vec2 place;
  Size size;  // in points
  float advance = 0;
};

// One font file in one size.
class Font {
 public:
  Font(std::shared_ptr<struct FontFile> file, float size, float pixelsPerPoint);
  ~Font();

  const Glyph& glyph(char32_t character);
  const Glyph& outline(char32_t character);  // the same, one point fatter
  float ascent() const { return ascent_; }
  float lineHeight() const { return lineHeight_; }

 private:
  Glyph draw(char32_t character, bool outlined);

  std::shared_ptr<FontFile> file_;
  float size_;
  float pixelsPerPoint_;
  float ascent_ = 0;
  float lineHeight_ = 0;
  std::unordered_map<char32_t, Glyph> glyphs_, outlines_;
};

// A font that is drawn as pictures.
struct BitmapFont {
  struct Glyph {
    Rect area;
    Vec2 offset;  // lower left corner, from the pen on the line's lower edge
    float advance = 0;
  };
  std::string name;
  std::shared_ptr<const Texture> texture;
  float lineHeight = 0;
  std::unordered_map<char32_t, Glyph> glyphs;
  mutable std::set<char32_t> lacking;  // asked for and not found

  const Glyph* find(char32_t character) const;
};

// Finds fonts by name and keeps them. A glyph that a font lacks draws nothing and is logged once; a
// font that cannot be read is replaced by the default one.
class Fonts {
 public:
  explicit Fonts(const Files& files);
  ~Fonts();

  void setDefault(std::string font) { default_ = std::move(font); }
  // How many pixels of the window make a point, so that texts stay sharp on large ones.
  void setPixelsPerPoint(float pixels);

  // Grows when glyphs have to be drawn anew: texts are laid out again then.
  int generation() const { return generation_; }

  std::shared_ptr<Font> find(const std::string& name, float size);
  std::shared_ptr<const BitmapFont> bitmap(std::string_view name, class Pictures& pictures);
  // Characters that texts asked for and their font lacks, each with the font's name.
  std::vector<std::string> missing() const;
  Size measure(std::string_view text, const TextStyle& style);

 private:
  std::shared_ptr<FontFile> open(const std::string& name);

  const Files& files_;
  std::string default_;
  float pixelsPerPoint_ = 1;
  int generation_ = 0;
  std::unordered_map<std::string, std::shared_ptr<FontFile>> opened_;
  std::unordered_map<std::string, std::shared_ptr<Font>> fonts_;
  std::unordered_map<std::string, std::shared_ptr<const BitmapFont>> bitmaps_;
};

}  // namespace engine
