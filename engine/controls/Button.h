#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Sprite.h"

namespace engine {

struct Touch;

// A push button. Released comes before clicked; leaving the picture releases, coming back presses
// again. A touch that is lost, cancelled or disabled while pressed ends without a click. "Inside"
// is judged by the picture, or by what `touch()->inside` has become, at the scale it had when the
// touch began, so a button that shrinks under the finger loses no taps. What lies on the button
// takes part in its look.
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
  const Pictures& pictures() const { return pictures_; }
  Size size() const override { return picture_->size(); }
  Sprite& picture() { return *picture_; }

  void whenPressed(Listener listener) { pressed_.push_back(std::move(listener)); }
  void whenReleased(Listener listener) { released_.push_back(std::move(listener)); }
  void whenClicked(Listener listener) { clicked_.push_back(std::move(listener)); }
  void whenStateChanged(Listener listener) { stateChanged_.push_back(std::move(listener)); }
  // One slot beside them: binding it again replaces what it did, so that a refilled screen never
  // acts twice.
  void onTap(std::function<void()> tap) { tap_ = std::move(tap); }

  void setEnabled(
      bool enabled);  // shows the disabled picture; a disabled button lets touches through
  bool enabled() const { return enabled_; }
  void setTouchable(bool touchable);  // switches touches off and keeps the look
  void setSwallows(bool swallows);

  // In lists: a drag along the axis releases the button for the rest of the touch.
  enum class Axis { none, horizontal, vertical };
  void setDragCancel(Axis axis);

 protected:
  Rect ownBounds() const override { return {}; }

 private:
  Rect pictureBox() const;
  void showState();
  bool handle(const Touch& touch);
  bool draggedTooFar(const Touch& touch) const;
  void press(Vec2 at);
  void release(const Event& event);
  void click(const Event& event);

  std::shared_ptr<Sprite> picture_;
  Pictures pictures_;
  std::vector<Listener> pressed_, released_, clicked_, stateChanged_;
  std::function<void()> tap_;
  Affine hitPlace_;  // from the screen into the button, as it lay when the touch began
  Axis dragAxis_ = Axis::none;
  bool enabled_ = true;
  bool touchable_ = true;
  bool down_ = false;
};

}  // namespace engine
