#pragma once

#include <functional>

#include "engine/scene/Clip.h"

namespace engine {

// A window onto a larger content that follows the finger along its axis, glides on and bounces
// back. Touches pass on, so buttons in the content work. Offsets are the place of the content's
// lower left corner in the window: 0 shows the content's end at the bottom, (window height -
// content height) its top.
class ScrollArea : public ClipRect {
 public:
  enum class Axis { horizontal, vertical, both };

  ScrollArea(Size window, Axis axis);

  // What scrolls. It may be filled and moved directly.
  Node& content() { return *content_; }
  void setContentSize(Size size);
  Size contentSize() const;

  Vec2 offset() const { return content_->position(); }
  // With bounce on, an offset set by code stays as it is until the next drag; with bounce off it
  // never leaves the limits.
  void setOffset(Vec2 offset);
  void setOffsetSilently(Vec2 offset);  // raises no scroll event
  void setOffset(Vec2 offset, double seconds);
  Vec2 smallestOffset() const;
  Vec2 largestOffset() const;
  void showStart();  // top or left end

  void setBounce(bool bounce) { bounce_ = bounce; }
  void setDraggable(bool draggable);  // off: taps and buttons inside stay alive
  bool dragging() const { return dragging_; }

  // Comes with drag, glide, bounce and offsets set by code. The content may grow inside it without
  // a visible jump.
  void whenScrolled(std::function<void()> listener) { scrolled_ = std::move(listener); }
  // The finger was lifted without dragging, at this place of the content.
  void whenTapped(std::function<void(Vec2)> listener) { tapped_ = std::move(listener); }

 private:
  std::shared_ptr<Node> content_;
  Axis axis_;
  bool bounce_ = true;
  bool draggable_ = true;
  bool dragging_ = false;
  std::function<void()> scrolled_;
  std::function<void(Vec2)> tapped_;
};

}  // namespace engine
