#include "client/components/Stars.h"

#include <algorithm>

#include "client/components/StrokeLabel.h"
#include "client/core/UIUtils.h"
#include "client/core/Utils.h"

namespace client {

std::string starPicture(StarKind kind, int stars, bool isSuper) {
  const char* which = isSuper ? "2" : stars < 4 ? "0" : "1";
  switch (kind) {
    case StarKind::icon:
      return stars < 4 ? "UICommon/star_0.png" : "UICommon/star_20_20.png";
    case StarKind::row:
      return std::string("UICommon/star_") + which + ".png";
    default:
      return std::string("UICommon/star_") + which + "b.png";
  }
}

StarListUI::StarListUI(int stars, bool isSuper, const Look& look) {
  const std::string picture = starPicture(look.kind, stars, isSuper);
  for (int i = 0; i < stars; ++i) {
    const auto star = add<Sprite>(picture);
    star->setScale(look.scale);
    const float pitch = star->size().width * look.scale + look.interval;
    star->setPosition({(static_cast<float>(i) - static_cast<float>(stars - 1) / 2) * pitch, 0});
  }
}

void VerticalText::setString(std::string_view text, float fontSize, Color color) {
  removeChildren();
  constexpr std::size_t inColumn = 6;
  const auto signs = splitName(text);
  const float pitch = fontSize + 2;
  const bool twoColumns = signs.size() > inColumn;
  for (std::size_t i = 0; i < signs.size(); ++i) {
    const auto label =
        CreateStrokeLabel(signs[i], {.size = fontSize, .color = color, .align = Align::center});
    const float side = !twoColumns ? 0 : i < inColumn ? -pitch / 2 : pitch / 2;
    label->setPosition({side, -(static_cast<float>(i % inColumn) + 0.5F) * pitch});
    addChild(label);
  }
  size_ = {fontSize, pitch * static_cast<float>(std::min(signs.size(), inColumn))};
}

}  // namespace client
