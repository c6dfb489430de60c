#pragma once

#include <memory>
#include <string>

#include "client/core/PicturesAndTexts.h"

namespace client {

// The text that most of the game is written in: white and yellow with a thin dark outline, other
// colours plain. It is placed by its start, middle or end, as its alignment says.
//
// Beware of boxes: an outlined text in a box begins half the box's width further on than a plain
// one. Screens are laid out for that.
class StrokeLabel : public Node {
 public:
  explicit StrokeLabel(std::string_view text, const TextOptions& options = {});

  const std::string& text() const { return text_; }
  void setText(std::string_view text);
  void setText(std::string_view text, Color color);
  // Outlined only when the new colour is white or yellow.
  void setTextColor(Color color);
  void setOutlineColor(Color color);
  Size size() const override { return label_->size(); }
  Label& label() { return *label_; }

 protected:
  Rect ownBounds() const override { return {}; }

 private:
  void build(Color color, bool outlined);
  void place();

  std::string text_;
  TextOptions options_;
  std::shared_ptr<Label> label_;
};

std::shared_ptr<StrokeLabel> createStrokeLabel(std::string_view text,
                                               const TextOptions& options = {});

}  // namespace client
