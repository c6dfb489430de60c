#include "client/components/VerticalText.h"

#include "client/components/StrokeLabel.h"
#include "client/core/Readable.h"

namespace client {
namespace {
constexpr std::size_t inColumn = 6;
constexpr float nameSize = 20, namePitch = 20;
}  // namespace

void VerticalText::setString(std::string_view text, float fontSize, Color color) {
  clear();
  const auto signs = splitName(text);
  if (signs.empty()) return;
  const float pitch = fontSize + 2;
  for (std::size_t i = 0; i < signs.size(); ++i) {
    const auto label = createStrokeLabel(signs[i], {.size = fontSize, .align = Align::center});
    label->setTextColor(color);
    const float half = label->size().width / 2;
    const float side = signs.size() <= inColumn ? 0 : i < inColumn ? -half : half;
    label->setPosition(
        {side, -(static_cast<float>(i < inColumn ? i : i - inColumn) + 0.5F) * pitch});
    addChild(label);
  }
  size_ = {fontSize, pitch * static_cast<float>(signs.size())};
}

void HeroName::setString(std::string_view name, std::optional<Color> color) {
  clear();
  float y = -namePitch / 2;
  for (const std::string& sign : splitName(name)) {
    const auto label = createStrokeLabel(sign, {.size = nameSize, .align = Align::center});
    if (color) label->setTextColor(*color);
    label->setPosition({0, y});
    addChild(label);
    y -= namePitch;
  }
}

}  // namespace client
