#pragma once

#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Node.h"

namespace engine {

// A picture on the screen, placed by its middle. Its size is the picture's and follows when the
// picture changes.
class Sprite : public Node {
 public:
  Sprite();  // shows nothing, 0 x 0
  explicit Sprite(std::string_view picture);
  explicit Sprite(Frame frame);

  void setPicture(std::string_view name);
  void setFrame(Frame frame);
  const Frame& frame() const { return frame_; }
  // Shows only a part of the picture that was set, measured from its upper left corner.
  void cut(const Rect& part);

  void setGrey(bool grey) { style_.grey = grey; }
  bool grey() const { return style_.grey; }
  void setSampling(Sampling sampling) { style_.sampling = sampling; }
  void setBlend(Blend blend) { style_.blend = blend; }

 protected:
  void draw(Painter& painter) override;

 private:
  Frame frame_;
  std::unique_ptr<const Frame> whole_;  // while a part is shown
  PaintStyle style_;
};

// A picture that stretches in its middle and keeps its corners. Any size is legal, below that of
// its caps too.
class NineSlice : public Node {
 public:
  // Without `caps` the middle third stretches.
  explicit NineSlice(std::string_view picture, Size size = {}, Rect caps = {});

  void setPicture(std::string_view name);

 protected:
  void draw(Painter& painter) override;

 private:
  Frame frame_;
  Rect caps_;
};

// A straight stroke between two points of its parent.
class Line : public Node {
 public:
  Line(Vec2 from, Vec2 to, float thickness, Color color);
  void set(Vec2 from, Vec2 to);

 protected:
  void draw(Painter& painter) override;

 private:
  float thickness_;
};

}  // namespace engine
