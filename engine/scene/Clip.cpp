#include "engine/scene/Clip.h"

#include "engine/Engine.h"
#include "engine/graphics/ImageFile.h"
#include "engine/graphics/Painter.h"

namespace engine {

Margins ClipRect::fading() const { return {}; }

void ClipRect::visit(Painter& painter) {
  if (!visible()) return;
  const Painter::Scope scope(painter, toParent(), color(), passesLookOn());
  painter.pushClip(window_, fading());
  if (!painter.seesNothing()) {
    visitChildren(painter, true);
    draw(painter);
    visitChildren(painter, false);
  }
  painter.popClip();
}

ClipPicture::ClipPicture(std::string_view mask) { setMask(mask); }

void ClipPicture::setMask(std::string_view mask) {
  mask_ = Engine::current().pictures.find(mask);
  pixels_ = {};
  // Centred on (0,0).
  mask_.trim = mask_.trim - Vec2{mask_.size.width / 2, mask_.size.height / 2};
}

void ClipPicture::visit(Painter& painter) {
  if (!visible() || !mask_) return;
  const Painter::Scope scope(painter, toParent(), color(), passesLookOn());
  painter.pushMask(mask_);
  if (!painter.seesNothing()) {
    visitChildren(painter, true);
    visitChildren(painter, false);
  }
  painter.popMask();
}

bool ClipPicture::clipsAway(Vec2 point) const {
  const Rect place{mask_.trim.x, mask_.trim.y, mask_.area.width, mask_.area.height};
  if (!mask_ || !place.contains(point)) return true;
  if (pixels_.empty()) pixels_ = decodeImage(mask_.texture->file());
  const float density = static_cast<float>(pixels_.width) / mask_.texture->size().width;
  const int x = static_cast<int>((mask_.area.x + point.x - place.x) * density);
  const int y = static_cast<int>((mask_.area.y + place.top() - point.y) * density);
  if (x >= pixels_.width || y >= pixels_.height) return false;
  return pixels_.data[(static_cast<std::size_t>(y) * pixels_.width + x) * 4 + 3] == 0;
}

void Snapshot::visit(Painter& painter) {
  if (!visible()) return;
  if (!picture_) {
    picture_ = painter.beginPicture(size());
    visitChildren(painter, true);
    visitChildren(painter, false);
    painter.endPicture();
  }
  const Painter::Scope scope(painter, toParent(), color(), false);
  painter.tinted(*picture_, {0, 0, size().width, size().height},
                 {0, 0, picture_->size().width, picture_->size().height}, painter.state().look);
}

}  // namespace engine
