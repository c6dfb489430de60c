#include "ClientTest.h"
#include "client/components/HeroPlayer.h"
#include "client/components/Tabs.h"

namespace client {
namespace {

class WidgetTest : public ClientTest {
 protected:
  WidgetTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  void drag(Vec2 from, float by) {
    game->engine.touches.down(0, from);
    ticks(1);
    for (int step = 1; step <= 4; ++step) {
      game->engine.touches.move(0, from + Vec2{by * static_cast<float>(step) / 4, 0});
      ticks(1);
    }
    game->engine.touches.up(0, from + Vec2{by, 0});
    ticks(12);
  }
  std::shared_ptr<Scene> scene;
};

TEST_F(WidgetTest, CarouselTurnsByDragsAndByItself) {
  const auto& rows = game->tables.heroes.rows();
  const HeroPlayer::Heroes heroes{&rows[4], &rows[54], &rows[104]};
  const auto carousel = scene->add<HeroPlayer>(heroes);
  const StaticHeroRecord* clicked = nullptr;
  carousel->setClickHeroHandler([&](const StaticHeroRecord& hero) { clicked = &hero; });
  drag({400, 250}, 80);  // too short
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  EXPECT_EQ(carousel->front().position().x, 410);
  drag({400, 250}, 120);
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  drag({600, 250}, -400);
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  drag({400, 50}, 200);  // below
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  ticks(5 * 30 + 12);
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  tapAt({410, 250});
  EXPECT_EQ(clicked, heroes[1]);
  carousel->update({heroes[2]});
  drag({400, 250}, 200);
  EXPECT_EQ(&carousel->front().data(), heroes[2]);
  carousel->update({});
  tapAt({410, 250});
}

TEST_F(WidgetTest, TabsReportAndAChoiceWithinTheCallbackCounts) {
  const ToggleBarPanel::Look look{
      .normal = std::vector<std::string>(3, "UIButton/btn_142_38_nor.png"),
      .selected = std::vector<std::string>(3, "UIButton/btn_142_38.png")};
  const auto tabs = scene->add<ToggleBarPanel>(look);
  std::vector<int> chosen;
  tabs->setToggleFunc([&](int index) {
    chosen.push_back(index);
    if (index == 2) tabs->select(3);
  });
  tabs->select(2);
  EXPECT_EQ(tabs->getIndex(), 3);
  EXPECT_EQ(chosen, (std::vector<int>{2, 3}));
}

}  // namespace
}  // namespace client
