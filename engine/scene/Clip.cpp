#include "engine/scene/Clip.h"

#include "engine/Engine.h"
#include "engine/graphics/Painter.h"

namespace engine {

void ClipRect::visit(Painter& painter) {
  if (!visible()) return;
  const Painter::Scope scope(painter, toParent(), color(), passesLookOn());
  painter.pushClip(window_);
  if (!painter.seesNothing()) {
    visitChildren(painter, true);
    draw(painter);
    visitChildren(painter, false);
  }
  painter.popClip();
}

ClipPicture::ClipPicture(std::string_view mask) {
  setMask(mask);
}

void ClipPicture::setMask(std::string_view mask) {
  mask_ = Engine::current().pictures.find(mask);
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
  return !Rect{mask_.trim.x, mask_.trim.y, mask_.pixels.width, mask_.pixels.height}.contains(point);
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
  const Rect all{0, 0, size().width, size().height};
  painter.pixels(*picture_, all, all, painter.state().look);
}

}  // namespace engine
