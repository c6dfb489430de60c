#pragma once

#include <memory>
#include <string>

#include "engine/graphics/Geometry.h"

namespace engine {

class Engine;
class Renderer;

// The window, or the offscreen surface that takes its place: it carries the drawing, brings
// touches, keys and typed text to the engine, and runs the loop. The design area is always shown
// whole, with bars where the window's shape differs; a touch that begins in the bars is ignored. It
// outlives the engine, which a restart replaces.
class Window {
 public:
  struct Settings {
    std::string title;
    Size size = designSize;
    bool visible = true;        // false: an offscreen surface, on machines without a screen too
    bool escapeIsBack = false;  // for developers: Escape does what Android's back key does
  };

  explicit Window(const Settings& settings);
  ~Window();

  // One round: brings input to the engine, lets it step with the measured time, and draws. False
  // once the player has closed the window. Waits so that there are 30 rounds a second.
  bool round(Engine& engine);
  void draw(Engine& engine);
  void show();  // brings what was drawn to the screen
  Renderer& renderer();

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
