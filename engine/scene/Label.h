#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/graphics/Fonts.h"
#include "engine/graphics/TextLayout.h"
#include "engine/scene/Node.h"

namespace engine {

// A text, placed by its middle. Its size is right at once, in the font that is drawn. Text from
// outside is shown as it is, never read as markup.
class Label : public Node {
 public:
  explicit Label(std::string_view text = "", const TextStyle& style = {});

  void setText(std::string_view text);
  const std::string& text() const { return text_; }
  void setStyle(const TextStyle& style);
  const TextStyle& style() const { return style_; }
  int lineCount() const { return layout_.lineCount(); }   // also those that its box leaves out
  bool overflows() const { return layout_.overflows(); }  // something does not fit its box
  Vec2 end() const { return layout_.end(); }  // the lower left corner of what would be typed next

 protected:
  void draw(Painter& painter) override;

 private:
  void layOut();

  std::string text_;
  TextStyle style_;
  TextLayout layout_;
  int generation_ = 0;
};

// A text in a font that is drawn as pictures ("fnt/..." files). Anchored by its alignment; the
// colour tints it.
class BitmapLabel : public Node {
 public:
  BitmapLabel(std::string_view text, std::string_view font, Align align = Align::center);

  void setText(std::string_view text);
  const std::string& text() const { return text_; }

 protected:
  void draw(Painter& painter) override;

 private:
  std::string text_;
  std::shared_ptr<const BitmapFont> font_;
};

// A text of several looks with pictures in it, row by row in a fixed width, placed by its upper
// left corner: rows grow downwards. Old ones can be dropped, and a new one is laid out alone.
class RichText : public Node {
 public:
  struct Run {
    std::string text;
    float size = 20;
    Color color;
    std::string picture;  // shown in place of the text when there is one
  };

  explicit RichText(float width, float lineGap = 4);

  // Breaks into as many lines as it needs; returns the height that it adds.
  float addRow(const std::vector<Run>& runs);
  void dropRows(int count);  // the oldest
  int rowCount() const { return static_cast<int>(rows_.size()); }
  float height() const { return size().height; }

 private:
  void arrange();

  float width_;
  float lineGap_;
  std::deque<std::shared_ptr<Node>> rows_;
};

}  // namespace engine
