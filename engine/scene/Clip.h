#pragma once

#include "engine/graphics/Pictures.h"
#include "engine/scene/Node.h"

namespace engine {

struct Margins;

// Shows only what lies within a rectangle of its own coordinates. Clips lie in each other; what is
// cut away is not touched either. A clip squeezed to nothing shows nothing.
class ClipRect : public Node {
 public:
  explicit ClipRect(const Rect& window) { setWindow(window); }

  const Rect& window() const { return window_; }
  void setWindow(const Rect& window) { window_ = window; }

  void visit(Painter& painter) override;
  bool clipsAway(Vec2 point) const override { return !window_.contains(point); }

 protected:
  Rect ownBounds() const override { return window_; }
  // How far from each edge what is seen fades out.
  virtual Margins fading() const;

 private:
  Rect window_;
};

// Shows its children, and lets them be touched, where a picture, centred on (0,0), is not
// transparent. The picture itself is not drawn.
class ClipPicture : public Node {
 public:
  explicit ClipPicture(std::string_view mask);

  void setMask(std::string_view mask);
  void visit(Painter& painter) override;
  bool clipsAway(Vec2 point) const override;

 private:
  Frame mask_;
  mutable Pixels pixels_;  // of the mask's file, once somebody has touched it
};

// Draws what is on it once into a picture of its own and shows that, until told that something
// changed.
class Snapshot : public Node {
 public:
  explicit Snapshot(Size size) { setSize(size); }
  void refresh() { picture_.reset(); }
  void visit(Painter& painter) override;

 private:
  std::shared_ptr<const Texture> picture_;
};

}  // namespace engine
