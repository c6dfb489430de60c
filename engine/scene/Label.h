#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/graphics/Fonts.h"
#include "engine/graphics/Pictures.h"
#include "engine/scene/Node.h"

namespace engine {

class TextLayout;

// A text. Its size is right at once, in the font that is drawn. Text from outside is shown as it
// is, never read as markup.
class Label : public Node {
 public:
  explicit Label(std::string_view text = "", const TextStyle& style = {});
  ~Label() override;

  void setText(std::string_view text);
  const std::string& text() const { return text_; }
  void setStyle(const TextStyle& style);
  const TextStyle& style() const { return style_; }
  // How many lines the text has, also those that its box leaves out.
  int lineCount() const;
  bool overflows() const;  // something did not fit its box

 protected:
  void draw(Painter& painter) override;

 private:
  void layOut();

  std::string text_;
  TextStyle style_;
  std::unique_ptr<TextLayout> layout_;
};

// A text in a font that is drawn as pictures ("fnt/..." files). Anchored by its alignment; the
// colour tints it.
class BitmapLabel : public Node {
 public:
  BitmapLabel(std::string_view text, std::string_view font, Align align = Align::center);
  ~BitmapLabel() override;

  void setText(std::string_view text);
  const std::string& text() const { return text_; }

 protected:
  void draw(Painter& painter) override;

 private:
  std::string text_;
  std::string font_;
  std::unique_ptr<TextLayout> layout_;
};

// A text of several looks with pictures in it, row by row in a fixed width. Rows grow downwards
// from the top; old ones can be dropped, and a new one is laid out alone.
class RichText : public Node {
 public:
  struct Run {
    std::string text;
    float size = 20;
    Color color;
    std::string picture;  // shown in place of the text when there is one
  };

  explicit RichText(float width, float lineGap = 4);

  void addRow(const std::vector<Run>& runs);
  void dropRows(int count);  // the oldest
  int rowCount() const;
  float height() const;

 private:
  float width_;
  float lineGap_;
  std::vector<std::shared_ptr<Node>> rows_;
};

}  // namespace engine
