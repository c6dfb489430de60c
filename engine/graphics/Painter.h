#pragma once

#include <array>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"

namespace engine {

struct Margins {
  float left = 0, right = 0, bottom = 0, top = 0;
};

// What nodes draw with while the tree is walked. It knows where the present node lies on the screen
// and which look its ancestors pass on. Everything drawn is cut to the present clip here, whatever
// way it is turned, so that clips cost the driver nothing.
class Painter {
 public:
  explicit Painter(Renderer& renderer);

  // The present node's place on the screen, its look (its own times what was passed on), and what
  // its children get.
  struct State {
    Affine toScreen;
    Color look;
    Color passedOn;
  };
  const State& state() const { return state_; }

  // Enters a node for as long as the scope lives.
  class Scope {
   public:
    Scope(Painter& painter, const Affine& toParent, Color tint, bool passesOn)
        : painter_(painter), before_(painter.state_) {
      State& state = painter.state_;
      state.toScreen = before_.toScreen * toParent;
      state.look = before_.passedOn == white ? tint : tint * before_.passedOn;
      if (passesOn) state.passedOn = state.look;
    }
    ~Scope() { painter_.state_ = before_; }
    Scope(const Scope&) = delete;
    Scope& operator=(const Scope&) = delete;

   private:
    Painter& painter_;
    State before_;
  };

  // A picture with its full size at (0,0) of the present node, or the given area of its texture at
  // `place`.
  void picture(const Frame& frame, const PaintStyle& style = {});
  void picture(const Frame& frame, const Rect& place, const Rect& area,
               const PaintStyle& style = {});
  // What lies within `part` of the full picture, in its place.
  void part(const Frame& frame, const Rect& part);
  // A triangle cut out of the full picture, in its place.
  void triangle(const Frame& frame, const std::array<Vec2, 3>& corners);
  void fill(const Rect& place, Color color);
  // An area of a texture in a colour of their own.
  void tinted(const Texture& texture, const Rect& place, const Rect& area, Color color);
  // The same for a character, which is put on whole pixels of the screen where it stands upright in
  // its own size: between two of them it would blur.
  void glyph(const Texture& texture, Rect place, const Rect& area, Color color);

  // A rectangle in the present node's coordinates. What is seen fades out within the margins.
  void pushClip(const Rect& window, const Margins& fading = {});
  void popClip() { clips_.pop_back(); }
  // Shows what follows only where the picture, which lies at (0,0), is not clear.
  void pushMask(const Frame& mask);
  void popMask();
  bool seesNothing() const { return !clips_.empty() && clips_.back().corners.empty(); }

  // Draws what follows into a picture; `endPicture` returns to the screen.
  std::shared_ptr<const Texture> beginPicture(Size size);
  void endPicture();

 private:
  // How much is seen of a place on the screen: nothing at 0, all from 1 on.
  struct Fade {
    Vec2 slope;
    float start;
    float operator()(Vec2 at) const { return slope.x * at.x + slope.y * at.y + start; }
  };
  // The part of the screen that is seen: a convex shape, the upright box around it, and the one
  // within which nothing needs cutting.
  struct Clip {
    std::vector<Vec2> corners;  // empty: nothing is seen
    Rect around, untouched;
    std::vector<Fade> fades;
  };
  struct Mask {
    const Texture* texture;
    Affine toMask;
  };

  void quad(const Texture& texture, const Rect& place, const Rect& area, Color color,
            const PaintStyle& style);
  void cut(int page, const Renderer::Quad& quad, const PaintStyle& style);
  void fade(int page, std::vector<Renderer::Vertex> shape, const PaintStyle& style);
  void polygon(int page, const Renderer::Vertex* corners, std::size_t count,
               const PaintStyle& style);

  Renderer& renderer_;
  State state_;
  std::vector<Clip> clips_;
  std::vector<Mask> masks_;
  struct Resting {
    State state;
    std::vector<Clip> clips;
    std::vector<Mask> masks;
  };
  std::vector<Resting> resting_;  // the screen's state while a picture is drawn
};

}  // namespace engine
