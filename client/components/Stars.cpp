#include "client/components/Stars.h"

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

void addStars(Node& on, int stars, const StarRow& look, Vec2 middle, int depth) {
  for (int i = 0; i < stars; ++i) {
    const auto star = std::make_shared<Sprite>(starPicture(look.kind, stars));
    const float fromMiddle = static_cast<float>(i) - static_cast<float>(stars - 1) / 2;
    star->setPosition(middle + Vec2{fromMiddle * star->size().width * look.pitch, 0});
    star->setScale(look.scale);
    on.addChild(star, depth);
  }
}

StarListUI::StarListUI(int stars, float scale, float interval, bool isSuper)
    : scale_(scale), interval_(interval) {
  initUI(stars, isSuper);
}

void StarListUI::clear() {
  removeChildren();
  stars_.clear();
}

void StarListUI::initUI(int stars, bool isSuper) {
  clear();
  for (int i = 0; i < stars; ++i) {
    stars_.push_back(add<Sprite>(starPicture(StarKind::row, stars, isSuper)));
    stars_.back()->setAnchor({0, 0.5F});
    stars_.back()->setScale(scale_);
  }
  place();
}

void StarListUI::align(Align align) {
  align_ = align;
  place();
}

void StarListUI::place() {
  if (stars_.empty()) return;
  const float pitch = stars_.front()->size().width * scale_ + interval_;
  float x = align_ == Align::center ? -pitch * static_cast<float>(stars_.size()) / 2 : 0;
  for (const auto& star : stars_) {
    star->setPosition({x, 0});
    x += pitch;
  }
}

}  // namespace client
