#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Sprite.h"

namespace engine {

// A push button. Released comes before clicked; leaving the picture releases, coming back presses
// again. A touch that is lost, cancelled or disabled while pressed ends without a click. "Inside"
// is judged by the picture at the scale it had when the touch began, so a button that shrinks under
// the finger loses no taps.
class Button : public Node {
 public:
  struct Pictures {
    std::string normal;
    std::string pressed;   // missing: normal
    std::string disabled;  // missing: normal
  };
  struct Event {
    Vec2 at;  // on the screen
    bool inside = true;
    Button& button;
  };
  using Listener = std::function<void(const Event&)>;

  explicit Button(const Pictures& pictures);

  void setPictures(const Pictures& pictures);
  Size size() const override { return picture_->size(); }
  Sprite& picture() { return *picture_; }

  // Listeners add up.
  void whenPressed(Listener listener) { pressed_.push_back(std::move(listener)); }
  void whenReleased(Listener listener) { released_.push_back(std::move(listener)); }
  void whenClicked(Listener listener) { clicked_.push_back(std::move(listener)); }
  // One slot beside them: binding it again replaces what it did, so that a refilled screen never
  // acts twice.
  void onTap(std::function<void()> tap) { tap_ = std::move(tap); }

  void setEnabled(
      bool enabled);  // shows the disabled picture; a disabled button lets touches through
  bool enabled() const { return enabled_; }
  void setTouchable(bool touchable);  // switches touches off and keeps the look
  void setSwallows(bool swallows);

  // In lists: a drag of more than `distance` along the axis releases the button for the rest of the
  // touch.
  enum class Axis { none, horizontal, vertical };
  void setDragCancel(Axis axis, float distance = 10);

 protected:
  Rect ownBounds() const override;

 private:
  bool handle(const struct Touch& touch);
  void press(const Touch& touch);
  void release(const Touch& touch);
  bool isInside(Vec2 onScreen) const;

  std::shared_ptr<Sprite> picture_;
  Pictures pictures_;
  std::vector<Listener> pressed_, released_, clicked_;
  std::function<void()> tap_;
  Affine hitPlace_;
  Axis dragAxis_ = Axis::none;
  float dragDistance_ = 10;
  bool enabled_ = true;
  bool down_ = false;
  bool dragged_ = false;
};

}  // namespace engine
