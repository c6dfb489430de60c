#include "client/components/GameButton.h"
#include "client/core/Covers.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class CoversTest : public ComponentTest {};

TEST_F(CoversTest, CoversAddUp) {
  int taps = 0;
  const auto button =
      createMenuItem({"UIButton/blue_116_36_nor.png", "", ""}, {300, 200}, [&] { ++taps; });
  scene->addChild(button);
  coverTouches(*scene);
  coverTouches(*scene);
  uncoverTouches(*scene);
  tapAt({300, 200});
  EXPECT_EQ(taps, 0);
  uncoverTouches(*scene);
  uncoverTouches(*scene);
  tapAt({300, 200});
  EXPECT_EQ(taps, 1);
}

}  // namespace
}  // namespace client
