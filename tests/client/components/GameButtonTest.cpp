#include "client/components/GameButton.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class GameButtonTest : public ComponentTest {};

TEST_F(GameButtonTest, ButtonsAnswerTheFinger) {
  int taps = 0;
  const auto button = createButton({"UIButton/blue_116_36_nor.png", "", ""}, "UIButton/go.png",
                                   {0, 2}, [&] { ++taps; });
  addPressEffect(*button, {.scale = 0.5F});  // has one already
  button->setPosition({300, 200});
  scene->addChild(button);
  game->engine.touches.down(0, {300, 200});
  ticks(1);
  EXPECT_EQ(button->scale().x, 0.8F);
  EXPECT_EQ(button->color(), (Color{200, 200, 200}));
  game->engine.touches.move(0, {500, 200});
  ticks(1);
  EXPECT_EQ(button->scale().x, 1);
  EXPECT_EQ(button->color(), white);
  game->engine.touches.up(0, {500, 200});
  ticks(1);
  EXPECT_EQ(taps, 0);
  tapAt({300, 200});
  EXPECT_EQ(taps, 1);
  EXPECT_FALSE(createUIButton({.pictures = button->pictures()})->label);
}

}  // namespace
}  // namespace client
