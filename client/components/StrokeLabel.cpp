#include "client/components/StrokeLabel.h"

#include <algorithm>

namespace client {
namespace {

bool isLight(Color color) { return color.r >= 250 && color.g >= 250; }

// Some single tones bring the outline too, but only for a text that is made in them.
bool outlinedFromStart(Color color) {
  return isLight(color) || color.r == 58 || color.g == 190 || color.g == 70;
}

constexpr Color outlineColor{0, 0, 0};

// Strong colours keep clear of whatever lies behind them by a rim of their own: a pale one around
// deep tones, a dark one around bright ones. Ink on paper needs none.
std::optional<Color> rimOf(Color color) {
  const auto [weakest, strongest] = std::minmax({color.r, color.g, color.b});
  constexpr int ofInk = 130;
  if (strongest - weakest < ofInk) return std::nullopt;
  return color.g < 140 ? Color{255, 248, 226} : Color{42, 23, 20};
}

}  // namespace

StrokeLabel::StrokeLabel(std::string_view text, const TextOptions& options)
    : text_(text), options_(options) {
  const Color color = options.color.value_or(defaultTextColor);
  build(color, outlinedFromStart(color));
}

void StrokeLabel::build(Color color, bool outlined) {
  TextStyle style;
  style.font = options_.font;
  style.size = options_.size;
  style.color = color;
  style.box = options_.box;
  style.align = options_.box.width > 0 ? options_.align.value_or(Align::center) : Align::center;
  style.valign = options_.valign.value_or(VerticalAlign::middle);
  if (outlined) {
    style.outline = outlineColor;
  } else if (options_.box.width <= 0) {
    style.outline = rimOf(color);
  }
  if (label_) label_->remove();
  label_ = add<Label>(text_, style);
  place();
}

void StrokeLabel::place() {
  const Align align = options_.align.value_or(Align::center);
  if (align == Align::center) return;
  const bool boxed = options_.box.width > 0;
  const float half = label_->size().width / 2 * (boxed && label_->style().outline ? 2 : 1);
  label_->setPosition({align == Align::left ? half : -half, 0});
}

void StrokeLabel::setText(std::string_view text) {
  text_ = text;
  if (options_.box.width > 0) {
    build(options_.color.value_or(defaultTextColor), true);
    return;
  }
  label_->setText(text);
  place();
}

void StrokeLabel::setText(std::string_view text, Color color) {
  setText(text);
  if (options_.box.width > 0) return;
  TextStyle style = label_->style();
  style.color = color;
  if (style.outline != outlineColor) style.outline = rimOf(color);
  label_->setStyle(style);
}

void StrokeLabel::setTextColor(Color color) { build(color, isLight(color)); }

void StrokeLabel::setOutlineColor(Color color) {
  TextStyle style = label_->style();
  if (!style.outline) return;
  style.outline = color;
  label_->setStyle(style);
}

std::shared_ptr<StrokeLabel> createStrokeLabel(std::string_view text, const TextOptions& options) {
  return std::make_shared<StrokeLabel>(text, options);
}

}  // namespace client
