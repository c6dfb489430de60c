#include "engine/controls/Button.h"

#include <cmath>

#include "engine/base/Guard.h"
#include "engine/input/Touch.h"

namespace engine {

Button::Button(const Pictures& pictures) : picture_(add<Sprite>()) {
  setPassesLookOn(true);
  picture_->setPassesLookOn(true);
  setTouch(
      {.isButton = true,
       .inside =
           [this](Vec2 point) { return picture_->toParent().around(pictureBox()).contains(point); },
       .handle = [this](const Touch& touch) { return handle(touch); }});
  setPictures(pictures);
}

Rect Button::pictureBox() const { return {0, 0, picture_->size().width, picture_->size().height}; }

void Button::setPictures(const Pictures& pictures) {
  pictures_ = pictures;
  showState();
}

void Button::showState() {
  const std::string& wanted = !enabled_ ? pictures_.disabled
                              : down_   ? pictures_.pressed
                                        : pictures_.normal;
  const std::string& name = wanted.empty() ? pictures_.normal : wanted;
  if (!name.empty() && picture_->frame().name != name) picture_->setPicture(name);
}

void Button::setEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  touch()->enabled = enabled_ && touchable_;
  // Disabled under the finger: released, and the click is lost.
  if (!enabled_ && down_) release(Event{.at = {}, .inside = false, .button = *this});
  showState();
  tell("button", stateChanged_, Event{.at = {}, .inside = true, .button = *this});
}

void Button::setTouchable(bool touchable) {
  touchable_ = touchable;
  touch()->enabled = enabled_ && touchable_;
}

void Button::setSwallows(bool swallows) { touch()->swallows = swallows; }

void Button::setDragCancel(Axis axis) {
  setSwallows(false);  // what lies beneath follows the finger
  dragAxis_ = axis;
}

bool Button::draggedTooFar(const Touch& touch) const {
  const Vec2 way = touch.at - touch.start;
  const float along = dragAxis_ == Axis::horizontal ? way.x
                      : dragAxis_ == Axis::vertical ? way.y
                                                    : 0;
  return std::abs(along) > tapSlack;
}

bool Button::handle(const Touch& touch) {
  const auto hold = shared_from_this();  // a listener may remove the button
  if (touch.phase == TouchPhase::began) {
    // The press may shrink the button; what counts is where it lay when the finger came down.
    hitPlace_ = toScreen().inverse();
    press(touch.at);
    return true;
  }
  const bool inside = this->touch()->inside(hitPlace_(touch.at));
  const Event event{.at = touch.at, .inside = inside, .button = *this};
  switch (touch.phase) {
    case TouchPhase::moved:
      if (down_ && !inside) {
        release(event);
      } else if (down_ && draggedTooFar(touch)) {
        release({.at = touch.at, .inside = false, .button = *this});
      } else if (!down_ && inside && dragAxis_ == Axis::none) {
        press(touch.at);
      }
      break;
    case TouchPhase::ended: {
      const bool clicks = inside && !draggedTooFar(touch) && enabled_;
      release(event);
      if (clicks && enabled_) click(event);
      break;
    }
    default:
      release(event);
      break;
  }
  return true;
}

void Button::press(Vec2 at) {
  down_ = true;
  showState();
  tell("button", pressed_, Event{.at = at, .inside = true, .button = *this});
}

void Button::release(const Event& event) {
  if (!down_) return;
  down_ = false;
  showState();
  tell("button", released_, event);
}

void Button::click(const Event& event) {
  const auto tap = tap_;
  tell("button", clicked_, event);
  tell("button", tap);
}

}  // namespace engine
