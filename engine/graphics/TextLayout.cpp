#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/graphics/Painter.h"

namespace engine {
namespace {

// Chinese characters and their punctuation may stand at either side of a line's end.
bool breaksAnywhere(char32_t c) { return c >= 0x2E80; }

// Marks that never open a line.
bool staysWithLast(char32_t c) {
  constexpr std::u32string_view marks = U"，。、；：？！）》」』】”’…,.;:?!)";
  return marks.find(c) != marks.npos;
}

// Marks that never close a line, and numbers: "20元宝" stays whole.
bool staysWithNext(char32_t c) {
  constexpr std::u32string_view marks = U"0123456789（《「『【“‘(";
  return marks.find(c) != marks.npos;
}

}  // namespace

bool mayBreak(char32_t before, char32_t after) {
  return !staysWithLast(after) && !staysWithNext(before) &&
         (breaksAnywhere(after) || breaksAnywhere(before) || before == ' ');
}

TextLayout::TextLayout(Fonts& fonts, std::string_view text, const TextStyle& style)
    : font_(fonts.find(style.font, style.size)) {
  Font& font = *font_;
  characters_.reserve(text.size() / 2);
  for (std::size_t at = 0; at < text.size();) {
    const char32_t code = text::next(text, at);
    const bool visible = code != '\n' && code != '\r';
    static const Glyph nothing;
    characters_.push_back({code,
                           visible ? &font.glyph(code) : &nothing,
                           style.outline && visible ? &font.outline(code) : nullptr,
                           {}});
  }
  auto lines = breakLines(style.box.width);
  lineCount_ = static_cast<int>(lines.size());
  const float lineHeight = font.lineHeight();
  float widest = 0;
  for (const Line& line : lines) widest = std::max(widest, line.width);
  size_ = {style.box.width > 0 ? style.box.width : widest,
           lineHeight * static_cast<float>(lines.size())};
  overflows_ = style.box.width > 0 && widest > style.box.width + 0.5F;

  float top = size_.height;
  if (style.box.height > 0) {
    const auto fitting = std::max(1, static_cast<int>(style.box.height / lineHeight + 0.01F));
    if (fitting < lineCount_) {
      overflows_ = true;
      lines.resize(fitting);
      characters_.resize(lines.back().end);
    }
    const float rest = style.box.height - lineHeight * static_cast<float>(lines.size());
    size_.height = style.box.height;
    top = size_.height - (style.valign == VerticalAlign::top      ? 0
                          : style.valign == VerticalAlign::middle ? std::round(rest / 2)
                                                                  : rest);
  }
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const float rest = size_.width - lines[i].width;
    Vec2 pen{style.align == Align::left     ? 0
             : style.align == Align::center ? std::round(rest / 2)
                                            : rest,
             top - lineHeight * static_cast<float>(i) - font.ascent()};
    for (std::size_t k = lines[i].first; k < lines[i].end; ++k) {
      characters_[k].pen = pen;
      pen.x += characters_[k].glyph->advance;
    }
    end_ = {pen.x, top - lineHeight * static_cast<float>(i + 1)};
  }
}

std::vector<TextLayout::Line> TextLayout::breakLines(float width) const {
  std::vector<Line> lines(1);
  std::size_t chance = 0;  // the last place where the present line may end
  float widthThere = 0;
  const auto startLine = [&](std::size_t first) {
    lines.back().end = first;
    lines.push_back({first, first, 0});
    chance = first;
  };
  for (std::size_t i = 0; i < characters_.size(); ++i) {
    const char32_t code = characters_[i].code;
    if (code == '\n') {
      startLine(i + 1);
      continue;
    }
    if (i > lines.back().first && mayBreak(characters_[i - 1].code, code)) {
      chance = i;
      widthThere = lines.back().width;
    }
    const float advance = characters_[i].glyph->advance;
    while (width > 0 && code != ' ' && i > lines.back().first &&
           lines.back().width + advance > width + 0.01F) {
      if (chance > lines.back().first) {
        // Back to the last chance; what came after it opens the next line.
        const std::size_t from = chance;
        lines.back().width = widthThere;
        startLine(from);
        for (std::size_t k = from; k < i; ++k) lines.back().width += characters_[k].glyph->advance;
      } else {
        startLine(i);
      }
    }
    lines.back().width += advance;
  }
  lines.back().end = characters_.size();
  return lines;
}

void TextLayout::draw(Painter& painter, const TextStyle& style) const {
  const Color look = painter.state().look;
  const auto drawAll = [&](const Glyph* Character::*kind, Color color) {
    for (const Character& character : characters_) {
      const Glyph* glyph = character.*kind;
      if (!glyph || !glyph->texture) continue;
      const Texture& texture = *glyph->texture;
      painter.glyph(
          texture,
          {character.pen.x + glyph->place.x, character.pen.y + glyph->place.y, glyph->size.width,
           glyph->size.height},
          {0, 0, static_cast<float>(texture.width()), static_cast<float>(texture.height())}, color);
    }
  };
  if (style.outline) drawAll(&Character::outline, *style.outline * Color{255, 255, 255, look.a});
  drawAll(&Character::glyph, style.color * look);
}

}  // namespace engine
