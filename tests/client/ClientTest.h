#pragma once

#include <gtest/gtest.h>

#include "client/components/UIPanel.h"
#include "gallery/Stage.h"
#include "tests/Shipped.h"

namespace client {

// A test on the stage: taps controls by name, looks at the store, at what was sent, and at the
// picture.
class ClientTest : public testing::Test, protected gallery::Stage {
 protected:
  explicit ClientTest(Platform on = Platform::desktop) : Stage(shippedRoot(), on) {}

  void enterTown() { ASSERT_TRUE(Stage::enterTown()); }
  // One finger, down to up; then until what it moved has come to rest.
  void drag(Vec2 from, Vec2 by) {
    game->engine.touches.down(0, from);
    ticks(1);
    for (int step = 1; step <= 4; ++step) {
      game->engine.touches.move(0, from + by * (static_cast<float>(step) / 4));
      ticks(1);
    }
    game->engine.touches.up(0, from + by);
    ticks(8);
  }
  void save(const std::string& name) {  // a picture of the screen, in build/<preset>/pictures
    EXPECT_TRUE(savePicture(shippedRoot().parent_path() / "pictures" / (name + ".png")));
  }
};

}  // namespace client
