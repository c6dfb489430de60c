#include "client/core/HitTests.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class HitTestsTest : public ComponentTest {};

TEST_F(HitTestsTest, HitTestsTakeThePlaceForTheMiddle) {
  Node node;
  node.setSize({100, 50});
  node.setPosition({200, 100});
  EXPECT_TRUE(isClickSprite(node, {249, 100}));
  EXPECT_FALSE(isClickSprite(node, {250, 100}));
  EXPECT_FALSE(isClickSpriteToScreen(node, {200, 100}));  // without a parent
  EXPECT_TRUE(isInRect(node, {250, 100}, Size{102, 50}));
  node.setScale(0.5F);
  EXPECT_FALSE(isClickSprite(node, {225, 100}));
  EXPECT_FALSE(isInRange({10, 5}, 10, 0, 20, 10));
  EXPECT_TRUE(isInRange({11, 5}, 10, 0, 20, 10));
}

}  // namespace
}  // namespace client
