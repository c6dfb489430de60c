#pragma once

#include <functional>

#include "engine/scene/Clip.h"

namespace engine {

struct Touch;

// A window onto a larger content that follows the finger along its axis, glides on and bounces
// back. Touches pass on, so buttons in the content work. The offset is the place of the content's
// lower left corner in the window: a tall content shows its end at 0 and its top at (window height
// - content height). Short content rests at the top or left. Where the window's edge cuts something
// in two, the content fades out.
class ScrollArea : public ClipRect {
 public:
  enum class Axis { horizontal, vertical, both };

  ScrollArea(Size window, Axis axis);

  // What scrolls. It may be filled and moved directly.
  Node& content();
  void setContentSize(Size size);
  Size contentSize() const;

  Vec2 offset() const;
  // With bounce on, an offset set by code stays as it is until the next drag; with bounce off it
  // never leaves the limits.
  void setOffset(Vec2 offset);
  void setOffsetSilently(Vec2 offset);  // raises no scroll event
  void slideTo(Vec2 offset, double seconds);
  Vec2 smallestOffset() const;
  Vec2 largestOffset() const;
  void showStart();  // the top or left end

  void setBounce(bool bounce) { bounce_ = bounce; }
  void setFading(bool fades) { fades_ = fades; }  // off: for pages and landscapes
  void setDraggable(bool draggable);              // off: taps and buttons inside stay alive
  bool dragging() const { return dragging_; }
  // The finger came down on gliding content: it meant to stop it, and nothing else.
  bool stoppedGlide() const { return stoppedGlide_; }

  // Comes with drag, glide, bounce and offsets set by code. The content may grow inside it without
  // a visible jump.
  void whenScrolled(std::function<void()> listener) { scrolled_.push_back(std::move(listener)); }
  // Comes at the end of a drag, with its way. Who takes it brings the content to rest himself.
  void onReleased(std::function<void(Vec2)> listener) { released_ = std::move(listener); }
  // Comes with a tap that did not stop a glide.
  void whenTapped(std::function<void(const Touch&)> listener) {
    tapped_.push_back(std::move(listener));
  }

 protected:
  Margins fading() const override;

 private:
  bool handle(const Touch& touch);
  void follow(Vec2 by);
  void glide();
  bool glides() const;
  void place(Vec2 offset);
  Vec2 clamped(Vec2 offset) const;
  Vec2 alongAxis(Vec2 way) const;

  // What glides by is not touched.
  class Content;
  std::shared_ptr<Content> content_;
  Axis axis_;
  bool bounce_ = true;
  bool fades_ = true;
  bool draggable_ = true;
  bool dragging_ = false;
  bool interrupted_ = false;  // the finger came down on moving content
  bool stoppedGlide_ = false;
  Vec2 last_;       // where the finger was
  Vec2 velocity_;   // points a tick; none while it moves by itself
  long moved_ = 0;  // the tick in which the finger last did
  int motion_ = 0;
  std::vector<std::function<void()>> scrolled_;
  std::function<void(Vec2)> released_;
  std::vector<std::function<void(const Touch&)>> tapped_;
};

}  // namespace engine
