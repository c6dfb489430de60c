#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Pictures.h"

namespace engine {

class Renderer;
enum class Sampling;
enum class Blend;

struct PaintStyle {
  Sampling sampling{};  // smooth
  Blend blend{};        // normal
  bool grey = false;
};

// What nodes draw with while the tree is walked. It knows where the present node lies on the screen
// and which look its ancestors pass on, and turns all that is drawn into few calls to the driver.
class Painter {
 public:
  explicit Painter(Renderer& renderer);

  // The present node's place on the screen and its look: its own times what was passed on.
  struct State {
    Affine toScreen;
    Color look;      // of the present node
    Color passedOn;  // what its children start from
  };
  const State& state() const { return state_; }

  // A picture with its lower left corner at (0,0) of the present node, in its full size or
  // stretched to `place`.
  void picture(const Frame& frame, const PaintStyle& style = {});
  void picture(const Frame& frame, const Rect& place, const Rect& pixels,
               const PaintStyle& style = {});
  void fill(const Rect& place, Color color);

  void pushClip(const Rect& window);  // in the present node's coordinates
  void popClip();
  // True when the clips leave nothing to see, so that whole branches can be left out.
  bool nothingVisible() const;

 private:
  friend class Node;
  friend class Renderer;

  Renderer& renderer_;
  State state_;
  std::vector<Rect> clips_;
};

}  // namespace engine
