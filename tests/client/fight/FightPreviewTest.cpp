#include "client/fight/FightPreview.h"

#include "client/fight/FightLogic.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

// Whoever works on how fights look has all of it at hand, without a server or a player.
TEST_F(ClientTest, TheSampleOfAFightPlaysOverAndOver) {
  const auto preview = std::make_shared<FightPreview>();
  game->engine.scenes.run(preview);
  const auto fight = std::dynamic_pointer_cast<FightLogic>(preview->children().front());
  FightStateView& bar = fight->state();
  const auto press = [&](const char* button) {
    ASSERT_TRUE(waitFor([&] { return bar.node(button).visibleOnScreen(); })) << button;
    tapAt(bar.node(button).toScreen()({0, 0}));
  };
  for (int times = 0; times < 2; ++times) {
    press("quick1_btn");
    press("quick2_btn");
    EXPECT_EQ(fight->field().rate(), Config::fightRate(Config::SPEED3));
    press("low_btn");
    EXPECT_EQ(fight->field().rate(), Config::fightRate(Config::SPEED0));
    press("jump_btn");
    EXPECT_EQ(toast(), "播放结束");
    EXPECT_FALSE(bar.node("jump_btn").visible());
    press("again_btn");
    EXPECT_EQ(bar.textOf("turn_val"), "0/20");
  }
}

}  // namespace
}  // namespace client
