#include "engine/scene/Label.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/base/Text.h"
#include "engine/graphics/Painter.h"
#include "engine/scene/Sprite.h"

namespace engine {

Label::Label(std::string_view text, const TextStyle& style) : text_(text), style_(style) {
  setAnchor({0.5F, 0.5F});
  layOut();
}

void Label::layOut() {
  Fonts& fonts = Engine::current().fonts;
  generation_ = fonts.generation();
  layout_ = TextLayout(fonts, text_, style_);
  setSize(layout_.size());
}

void Label::setText(std::string_view text) {
  if (text == text_) return;
  text_ = text;
  layOut();
}

void Label::setStyle(const TextStyle& style) {
  style_ = style;
  layOut();
}

void Label::draw(Painter& painter) {
  if (generation_ != Engine::current().fonts.generation()) layOut();
  layout_.draw(painter, style_);
}

// --- BitmapLabel

BitmapLabel::BitmapLabel(std::string_view text, std::string_view font, Align align)
    : font_(Engine::current().fonts.bitmap(font, Engine::current().pictures)) {
  setAnchor({align == Align::left ? 0 : align == Align::center ? 0.5F : 1, 0.5F});
  setText(text);
}

void BitmapLabel::setText(std::string_view text) {
  text_ = text;
  float width = 0;
  for (std::size_t at = 0; at < text_.size();) {
    const auto glyph = font_->glyphs.find(text::next(text_, at));
    if (glyph != font_->glyphs.end()) width += glyph->second.advance;
  }
  setSize({width, font_->lineHeight});
}

void BitmapLabel::draw(Painter& painter) {
  if (!font_->texture) return;
  float pen = 0;
  for (std::size_t at = 0; at < text_.size();) {
    const auto found = font_->glyphs.find(text::next(text_, at));
    if (found == font_->glyphs.end()) continue;
    const BitmapFont::Glyph& glyph = found->second;
    painter.glyph(*font_->texture,
                  {pen + glyph.offset.x, glyph.offset.y, glyph.pixels.width, glyph.pixels.height},
                  glyph.pixels, painter.state().look);
    pen += glyph.advance;
  }
}

// --- RichText

RichText::RichText(float width, float lineGap) : width_(width), lineGap_(lineGap) {
  setAnchor({0, 1});
  setSize({width, 0});
}

float RichText::addRow(const std::vector<Run>& runs) {
  const auto row = std::make_shared<Node>();
  struct Piece {
    std::shared_ptr<Node> node;
    float x;
  };
  std::vector<std::vector<Piece>> lines(1);
  float x = 0;
  const auto put = [&](std::shared_ptr<Node> node) {
    const float width = node->size().width;
    if (x > 0 && x + width > width_) {
      lines.emplace_back();
      x = 0;
    }
    node->setAnchor({0, 0});
    lines.back().push_back({node, x});
    row->addChild(std::move(node));
    x += width;
  };
  for (const Run& run : runs) {
    if (!run.picture.empty()) {
      put(std::make_shared<Sprite>(run.picture));
      continue;
    }
    TextStyle style{.size = run.size, .color = run.color};
    std::string piece;
    const auto flush = [&] {
      if (!piece.empty()) put(std::make_shared<Label>(piece, style));
      piece.clear();
    };
    Fonts& fonts = Engine::current().fonts;
    float width = 0;
    for (const std::string& character : text::characters(run.text)) {
      if (character == "\n") {
        flush();
        lines.emplace_back();
        x = width = 0;
        continue;
      }
      const float advance = fonts.measure(character, style).width;
      if (!piece.empty() && x + width + advance > width_) {
        flush();
        width = 0;
      }
      piece += character;
      width += advance;
    }
    flush();
  }
  float height = 0;
  for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
    float tallest = 0;
    for (const Piece& piece : *line) {
      piece.node->setPosition({piece.x, height});
      tallest = std::max(tallest, piece.node->size().height);
    }
    if (tallest == 0) tallest = 20;  // an empty line still takes room
    height += tallest + (line + 1 == lines.rend() ? 0 : lineGap_);
  }
  row->setSize({width_, height});
  addChild(row);
  rows_.push_back(row);
  arrange();
  return height + lineGap_;
}

void RichText::dropRows(int count) {
  for (; count > 0 && !rows_.empty(); --count) {
    rows_.front()->remove();
    rows_.pop_front();
  }
  arrange();
}

void RichText::arrange() {
  float height = 0;
  for (auto row = rows_.rbegin(); row != rows_.rend(); ++row) {
    (*row)->setPosition({0, height});
    height += (*row)->size().height + lineGap_;
  }
  setSize({width_, rows_.empty() ? 0 : height - lineGap_});
}

}  // namespace engine
