#include "client/components/HeroPlayer.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class HeroPlayerTest : public ComponentTest {};

TEST_F(HeroPlayerTest, CarouselTurnsByDragsAndByItself) {
  const auto& rows = game->tables.heroes.rows();
  const HeroPlayer::Heroes heroes{&rows[4], &rows[54], &rows[104]};
  const auto carousel = scene->add<HeroPlayer>(heroes);
  const StaticHeroRecord* clicked = nullptr;
  carousel->setClickHeroHandler([&](const StaticHeroRecord& hero) { clicked = &hero; });
  drag({400, 250}, {80, 0});  // too short
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  EXPECT_EQ(carousel->front().position().x, 410);
  drag({400, 250}, {120, 0});
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  drag({600, 250}, {-400, 0});
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  drag({400, 50}, {200, 0});  // below
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  ticks(5 * 30 + 12);
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  tapAt({410, 250});
  EXPECT_EQ(clicked, heroes[1]);
  carousel->update({heroes[2]});
  drag({400, 250}, {200, 0});
  EXPECT_EQ(&carousel->front().data(), heroes[2]);
  carousel->update({});
  tapAt({410, 250});
}

}  // namespace
}  // namespace client
