#include "client/components/Toast.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class ToastTest : public ComponentTest {};

TEST_F(ToastTest, OneMessageAtATimeRisesAndFades) {
  const auto toasts = [this] { return scene->children().size(); };
  Tips("一");
  ticks(6);
  Tips("二", {.hold = 1.5});
  ticks(1);
  ASSERT_EQ(toasts(), 1U);
  ticks(12);
  const Node& toast = *scene->children().front();
  EXPECT_EQ(toast.position(), (Vec2{400, 270}));
  ticks(40);
  EXPECT_EQ(toast.opacity(), 255);
  ticks(22);
  EXPECT_EQ(toasts(), 0U);
  ImgTips("UIButton/go.png");
  EXPECT_EQ(toasts(), 1U);
  ticks(29);
  EXPECT_EQ(toasts(), 0U);
}

TEST_F(ToastTest, ALongMessageStaysUntilItIsRead) {
  Tips("洪荒绿洲周一、周三、周五、周日开放");
  ticks(30);
  ASSERT_EQ(scene->children().size(), 1U);
  EXPECT_EQ(scene->children().front()->opacity(), 255);
  ticks(30);
  EXPECT_TRUE(scene->children().empty());
}

}  // namespace
}  // namespace client
