#include "ClientTest.h"
#include "client/motion/ActionTable.h"

namespace client {
namespace {

class MotionTest : public ClientTest {
 protected:
  MotionTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  std::shared_ptr<Scene> scene;
};

// Screens rely on where these end, and when.
TEST_F(MotionTest, EndWhereScreensExpectThem) {
  constexpr Vec2 start{100, 100};
  const struct {
    const char* tag;
    double seconds;
    Vec2 by;
    float scaleBefore, scale;
  } cases[] = {
      {"UI_PopBig_Action", 0.2, {}, 0, 1},
      {"leftAction", 0.4, {-400, 0}, 1, 1},
      {"rightAction", 0.4, {400, 0}, 1, 1},
      {"topAction", 0.4, {0, 150}, 1, 1},
      {"bottomAction", 0.4, {0, -150}, 1, 1},
      {"Fight_ATK_Duck", 0.3, {}, 1, 1},
      {"Fight_DEF_Duck", 0.3, {}, 1, 1},
      {"UI_PvpView_Action", 0.3, {-770, 0}, 1, 1},
      {"UI_PKRankView_Action", 0.3, {0, -250}, 1, 1},
      {"UI_carbon_List", 0.5, {0, -392.5F}, 1, 1},
      {"UI_icon_Action", 0.4, {}, 1, 1},
      {"heroUpgrade", 0.4, {}, 0.7F, 0.7F},
  };
  for (const auto& one : cases) {
    const auto node = scene->add<Node>();
    node->setPosition(start);
    node->setScale(one.scaleBefore);
    const ActionTable table = getActionTable(one.tag);
    EXPECT_LE(table.duration, one.seconds + 0.25) << one.tag;
    node->run(table.action);
    ticks(static_cast<int>(table.duration * 30) + 2);
    EXPECT_NEAR(node->position().x, start.x + one.by.x, 0.01) << one.tag;
    EXPECT_NEAR(node->position().y, start.y + one.by.y, 0.01) << one.tag;
    EXPECT_NEAR(node->scale().x, one.scale, 0.001) << one.tag;
    node->remove();
  }
}

TEST_F(MotionTest, AllComeToAnEndAndTwiceAsFastAtDoubleRate) {
  int found = 0;
  for (const std::string& tag : game->motions.tags()) {
    ++found;
    const ActionTable once = getActionTable(tag), fast = getActionTable(tag, {.rate = 2});
    // A blink keeps its time.
    if (tag != "Fight_Blink_Screen") {
      EXPECT_NEAR(fast.duration, once.duration / 2, 0.001) << tag;
    }
    EXPECT_LE(once.duration, 4) << tag;
    const auto node = scene->add<Node>();
    node->run(once.action);
    ticks(5);
    node->remove();
  }
  EXPECT_EQ(found, 105);
}

TEST_F(MotionTest, AnUnknownNameDoesNothing) {
  const auto node = scene->add<Node>();
  node->run(getActionTable("nobody knows it").action);
  ticks(2);
  EXPECT_EQ(node->position().x, 0);
}

}  // namespace
}  // namespace client
