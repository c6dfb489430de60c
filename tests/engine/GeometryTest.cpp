#include "engine/graphics/Geometry.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(GeometryTest, ThingsTurnClockwiseTowardsTheirAim) {
  EXPECT_FLOAT_EQ(turnBetween({1, 1}, {5, 1}), 0);
  EXPECT_FLOAT_EQ(turnBetween({1, 1}, {1, 5}), -90);
  EXPECT_FLOAT_EQ(turnBetween({1, 1}, {1, -3}), 90);
}

}  // namespace
}  // namespace engine
