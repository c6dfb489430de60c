#include "engine/controls/ScrollArea.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"
#include "engine/actions/Action.h"
#include "engine/base/Guard.h"
#include "engine/graphics/Painter.h"
#include "engine/input/Touch.h"

namespace engine {
namespace {
constexpr float visiblePace = 2;  // points a tick
constexpr float friction = 0.93F;
constexpr float slowest = 0.3F;   // points a tick; below it the content rests
constexpr float pullBack = 0.3F;  // share of the way back to the limit in a tick
constexpr float widestFade = 20;

// An edge of the window cuts what reaches from `low` to `high`: the shorter part is how far it
// fades. So nothing fades that is whole, and no fade comes or goes at once.
float fadeOfCut(float edge, float low, float high) {
  return std::clamp(std::min(edge - low, high - edge), 0.F, widestFade);
}

void fadeCuts(const Node& on, const Affine& toWindow, const Rect& window, Margins& fading) {
  for (const auto& child : on.children()) {
    if (!child->visible()) continue;
    const Affine place = toWindow * child->toParent();
    const Rect own = child->ownBounds();
    if (own.empty()) {
      fadeCuts(*child, place, window, fading);
      continue;
    }
    const Rect piece = place.around(own);
    const auto widen = [](float& margin, float fade) { margin = std::max(margin, fade); };
    widen(fading.left, fadeOfCut(window.x, piece.x, piece.right()));
    widen(fading.right, fadeOfCut(window.right(), piece.x, piece.right()));
    widen(fading.bottom, fadeOfCut(window.y, piece.y, piece.top()));
    widen(fading.top, fadeOfCut(window.top(), piece.y, piece.top()));
  }
}

}  // namespace

class ScrollArea::Content : public Node {
 public:
  explicit Content(const ScrollArea& area) : area_(area) {}
  bool clipsAway(Vec2) const override { return area_.glides(); }

 private:
  const ScrollArea& area_;
};

ScrollArea::ScrollArea(Size window, Axis axis)
    : ClipRect({0, 0, window.width, window.height}), content_(add<Content>(*this)), axis_(axis) {
  setSize(window);
  setTouch({.swallows = false, .handle = [this](const Touch& touch) { return handle(touch); }});
}

Margins ScrollArea::fading() const {
  Margins fading;
  if (fades_) fadeCuts(*content_, content_->toParent(), window(), fading);
  if (axis_ == Axis::vertical) fading.left = fading.right = 0;
  if (axis_ == Axis::horizontal) fading.bottom = fading.top = 0;
  return fading;
}

Node& ScrollArea::content() { return *content_; }
void ScrollArea::setContentSize(Size size) { content_->setSize(size); }
Size ScrollArea::contentSize() const { return content_->size(); }
Vec2 ScrollArea::offset() const { return content_->position(); }

bool ScrollArea::glides() const {
  return isRunning(motion_) && std::max(std::abs(velocity_.x), std::abs(velocity_.y)) > visiblePace;
}

Vec2 ScrollArea::smallestOffset() const {
  const Size view = size(), all = content_->size();
  return {std::min(0.F, view.width - all.width), view.height - all.height};
}

Vec2 ScrollArea::largestOffset() const {
  return {0, std::max(0.F, size().height - content_->size().height)};
}

Vec2 ScrollArea::clamped(Vec2 offset) const {
  const Vec2 low = smallestOffset(), high = largestOffset();
  return {std::clamp(offset.x, low.x, high.x), std::clamp(offset.y, low.y, high.y)};
}

Vec2 ScrollArea::alongAxis(Vec2 way) const {
  return {axis_ == Axis::vertical ? 0 : way.x, axis_ == Axis::horizontal ? 0 : way.y};
}

void ScrollArea::place(Vec2 offset) {
  if (offset == content_->position()) return;
  content_->setPosition(offset);
  tell("scroll area", scrolled_);
}

void ScrollArea::setOffset(Vec2 offset) {
  stop(motion_);
  place(bounce_ ? offset : clamped(offset));
}

void ScrollArea::setOffsetSilently(Vec2 offset) {
  stop(motion_);
  content_->setPosition(bounce_ ? offset : clamped(offset));
}

void ScrollArea::slideTo(Vec2 offset, double seconds) {
  stop(motion_);
  velocity_ = {};
  const Vec2 from = content_->position(), to = bounce_ ? offset : clamped(offset);
  motion_ = run(ease(Easing::sineOut, over(seconds, [this, from, to](Node&, float share) {
                       place(share == 1 ? to : from + (to - from) * share);
                     })));
}

void ScrollArea::showStart() { setOffset({0, smallestOffset().y}); }

void ScrollArea::setDraggable(bool draggable) {
  draggable_ = draggable;
  if (!draggable) dragging_ = false;
}

bool ScrollArea::handle(const Touch& touch) {
  const auto hold = shared_from_this();
  switch (touch.phase) {
    case TouchPhase::began:
      stoppedGlide_ = draggable_ && glides();
      interrupted_ = draggable_ && isRunning(motion_);
      if (draggable_) stop(motion_);
      dragging_ = false;
      velocity_ = {};
      break;
    case TouchPhase::moved: {
      const Vec2 way = alongAxis(touch.at - touch.start);
      if (!draggable_) break;
      if (!dragging_ && std::max(std::abs(way.x), std::abs(way.y)) > tapSlack) {
        dragging_ = true;
        last_ = touch.at;
      } else if (dragging_) {
        const Vec2 by = alongAxis(touch.at - last_);
        velocity_ = velocity_ * 0.4F + by * 0.6F;  // a finger seldom leaves at its full speed
        last_ = touch.at;
        moved_ = Engine::current().tick();
        follow(by);
      }
      break;
    }
    default: {
      const bool dragged = dragging_;
      dragging_ = false;
      if (Engine::current().tick() - moved_ > 3) velocity_ = {};  // held still before it was lifted
      if ((dragged || interrupted_) && released_) {
        tell("scroll area", released_, alongAxis(touch.at - touch.start));
      } else if (draggable_ && (dragged || interrupted_)) {
        glide();
      }
      if (touch.isTap() && !stoppedGlide_) tell("scroll area", tapped_, touch);
    }
  }
  return true;
}

void ScrollArea::follow(Vec2 by) {
  const Vec2 offset = content_->position();
  if (!bounce_) return place(clamped(offset + by));
  // Beyond its limits the content follows at half the way, like something that is held back.
  const Vec2 within = clamped(offset);
  place(offset +
        Vec2{offset.x == within.x ? by.x : by.x / 2, offset.y == within.y ? by.y : by.y / 2});
}

void ScrollArea::glide() {
  stop(motion_);
  motion_ = run(forever(call([this] {
    const Vec2 offset = content_->position();
    const Vec2 back = alongAxis(clamped(offset) - offset);
    velocity_ = velocity_ * friction;
    if (back.x != 0) velocity_.x = 0;
    if (back.y != 0) velocity_.y = 0;
    const Vec2 by = velocity_ + back * pullBack;
    if (std::max(std::abs(by.x), std::abs(by.y)) < slowest) {
      stop(motion_);
      place(offset + back);
    } else {
      follow(bounce_ ? by : velocity_);
    }
  })));
}

}  // namespace engine
