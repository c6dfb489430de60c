#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/actions/Action.h"
#include "engine/controls/Button.h"

namespace engine {

// An engine without a window, moved on by hand.
class EngineTest : public testing::Test {
 protected:
  EngineTest() : scene(std::make_shared<Scene>()) { engine.scenes.run(scene); }
  ~EngineTest() override { std::filesystem::remove_all(folder); }

  void ticks(int count, double dt = 1.0 / 30) {
    while (count-- > 0) engine.step(dt);
  }
  // A finger that comes down, and one that is lifted again.
  void press(Vec2 at) {
    engine.touches.down(0, at);
    ticks(1);
  }
  void drag(Vec2 to) {
    engine.touches.move(0, to);
    ticks(1);
  }
  void lift(Vec2 at) {
    engine.touches.up(0, at);
    ticks(1);
  }
  void tap(Vec2 at) {
    press(at);
    lift(at);
  }
  // A node of that size that takes touches and writes down what it hears.
  std::shared_ptr<Node> receiver(Node& parent, const Rect& place, TouchRole role,
                                 std::string& heard, char letter) {
    auto node = parent.add<Node>();
    node->setPosition({place.x, place.y});
    node->setSize({place.width, place.height});
    node->setTouch({.role = role, .handle = [&heard, letter](const Touch& touch) {
                      heard += letter;
                      heard += "bmecl"[static_cast<int>(touch.phase)];
                      return true;
                    }});
    return node;
  }

  std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("engine-" + std::to_string(getpid()));
  Files files{folder};
  ManualClock clock;
  Engine engine{files, clock};
  std::shared_ptr<Scene> scene;
};

}  // namespace engine
