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
    if (const auto* glyph = font_->find(text::next(text_, at))) width += glyph->advance;
  }
  setSize({width, font_->lineHeight});
}

void BitmapLabel::draw(Painter& painter) {
  if (!font_->texture) return;
  float pen = 0;
  for (std::size_t at = 0; at < text_.size();) {
    const auto* found = font_->find(text::next(text_, at));
    if (!found) continue;
    const BitmapFont::Glyph& glyph = *found;
    painter.glyph(*font_->texture,
                  {pen + glyph.offset.x, glyph.offset.y, glyph.area.width, glyph.area.height},
                  glyph.area, painter.state().look);
    pen += glyph.advance;
  }
}

// --- RichText

RichText::RichText(float width, float lineGap) : width_(width), lineGap_(lineGap) {
  setAnchor({0, 1});
  setSize({width, 0});
}

namespace {

// Sets the pieces of one row into lines of a fixed width.
class RowSetter {
 public:
  explicit RowSetter(float width) : width_(width) {}

  void text(const std::string& text, const TextStyle& style) {
    Fonts& fonts = Engine::current().fonts;
    std::string piece;  // what goes on the present line in one label
    float pieceWidth = 0;
    const auto endPiece = [&] {
      if (!piece.empty()) put(std::make_shared<Label>(piece, style));
      piece.clear();
      pieceWidth = 0;
    };
    const auto add = [&](const std::string& part, float width) {
      if (x_ + pieceWidth + width > width_ && x_ + pieceWidth > 0) {
        endPiece();
        startLine();
      }
      piece += part;
      pieceWidth += width;
    };
    for (const std::string& word : words(text)) {
      if (word == "\n") {
        endPiece();
        startLine();
        continue;
      }
      const float width = fonts.measure(word, style).width;
      if (width <= width_) {
        add(word, width);
        continue;
      }
      for (const std::string& character : text::characters(word))
        add(character, fonts.measure(character, style).width);
    }
    endPiece();
  }

  void put(std::shared_ptr<Node> node) {
    const Size size = node->size();
    if (x_ > 0 && x_ + size.width > width_) startLine();
    node->setAnchor({0, 0});
    node->setPosition({x_, 0});
    x_ += size.width;
    lines_.back().height = std::max(lines_.back().height, size.height);
    lines_.back().pieces.push_back(std::move(node));
  }

  // The finished row, with its lines below each other.
  std::shared_ptr<Node> row(float lineGap) {
    const float blankLine = Engine::current().fonts.measure("", {}).height;
    const auto row = std::make_shared<Node>();
    float height = 0;
    for (auto line = lines_.rbegin(); line != lines_.rend(); ++line) {
      if (line != lines_.rbegin()) height += lineGap;
      for (const auto& piece : line->pieces) {
        piece->setPosition({piece->position().x, height});
        row->addChild(piece);
      }
      height += line->pieces.empty() ? blankLine : line->height;
    }
    row->setSize({width_, height});
    return row;
  }

 private:
  struct Line {
    std::vector<std::shared_ptr<Node>> pieces;
    float height = 0;
  };

  void startLine() {
    lines_.emplace_back();
    x_ = 0;
  }

  // What no line breaks, and line ends by themselves.
  static std::vector<std::string> words(const std::string& text) {
    std::vector<std::string> result;
    char32_t before = '\n';
    for (std::size_t at = 0; at < text.size();) {
      const char32_t code = text::next(text, at);
      if (before == '\n' || code == '\n' || mayBreak(before, code)) result.emplace_back();
      result.back() += text::encode(code);
      before = code;
    }
    return result;
  }

  float width_;
  float x_ = 0;
  std::vector<Line> lines_{1};
};

}  // namespace

float RichText::addRow(const std::vector<Run>& runs) {
  const float before = height();
  RowSetter setter(width_);
  for (const Run& run : runs) {
    if (run.picture.empty()) {
      setter.text(run.text, {.size = run.size, .color = run.color});
    } else {
      setter.put(std::make_shared<Sprite>(run.picture));
    }
  }
  rows_.push_back(setter.row(lineGap_));
  addChild(rows_.back());
  arrange();
  return height() - before;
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
