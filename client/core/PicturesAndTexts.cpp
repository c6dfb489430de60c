#include "client/core/PicturesAndTexts.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/input/Touch.h"

namespace client {
std::shared_ptr<Sprite> createEmptySprite() { return std::make_shared<Sprite>(); }

std::shared_ptr<Sprite> createSprite(std::string_view path) {
  return std::make_shared<Sprite>(path);
}

Frame pictureFrame(std::string_view path) {
  std::string name(path);
  std::ranges::replace(name, '/', '_');
  Pictures& pictures = Engine::current().pictures;
  return pictures.find(pictures.exists(name) ? std::string_view(name) : path);
}

std::shared_ptr<Label> createLabel(std::string_view text, const TextOptions& options) {
  TextStyle style;
  style.font = options.font;
  style.size = options.size;
  style.color = options.color.value_or(defaultTextColor);
  style.align = options.align.value_or(Align::left);
  style.valign = options.valign.value_or(VerticalAlign::top);
  style.box = options.box;
  auto label = std::make_shared<Label>(text, style);
  if (options.align == Align::left) label->setAnchor({0, 0.5F});
  if (options.align == Align::right) label->setAnchor({1, 0.5F});
  return label;
}

float getLabelRowHeight(std::string_view text, float fontSize, float width) {
  if (text.empty()) return 0;
  TextStyle style;
  style.size = fontSize;
  style.box = {width, 0};
  return Engine::current().fonts.measure(text, style).height;
}

std::shared_ptr<ClipRect> createWindow(const Rect& window) {
  auto mask = std::make_shared<ClipRect>(Rect{0, 0, window.width, window.height});
  mask->setPosition({window.x, window.y});
  return mask;
}

std::shared_ptr<ClipPicture> createMaskedSprite(std::string_view picture, std::string_view mask,
                                                Vec2 offset) {
  auto masked = std::make_shared<ClipPicture>(mask);
  masked->add<Sprite>(picture)->setPosition(offset);
  return masked;
}

}  // namespace client
