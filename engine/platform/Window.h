#pragma once

#include <memory>
#include <string>

#include "engine/graphics/Geometry.h"

namespace engine {

class Engine;

// The window, or the offscreen surface that takes its place: it carries the drawing, brings
// touches, keys and typed text to the engine, and runs the loop. The design area is always shown
// whole, with bars where the window's shape differs; a touch that begins in the bars is ignored.
class Window {
 public:
  struct Settings {
    std::string title;
    Size size = designSize;
    bool visible = true;
    bool escapeIsBack = false;
  };

  explicit Window(const Settings& settings);
  ~Window();

  // 30 steps a second with the measured time, until `close` is called or the player closes the
  // window.
  void run(Engine& engine);
  void close();
  // Draws one frame and saves it as a PNG.
  bool savePicture(Engine& engine, const std::string& file);

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
