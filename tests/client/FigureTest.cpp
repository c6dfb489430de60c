#include "ClientTest.h"
#include "client/components/HeroPictures.h"
#include "engine/scene/Layers.h"
#include "engine/skeleton/SkeletonLoader.h"

namespace client {
namespace {

class FigureTest : public ClientTest {
 protected:
  FigureTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  std::shared_ptr<NpcBone> fighter(int model = 1010) { return scene->add<NpcBone>(model); }
  std::shared_ptr<Scene> scene;
};

TEST_F(FigureTest, AReplacedMovementIsReportedAndItsCallbackDropped) {
  const auto hero = fighter();
  int done = 0, replaced = 0, hurt = 0;
  hero->play("attack");
  hero->whenDone([&] { ++done; });
  hero->whenReplaced([&] { ++replaced; });
  ticks(3);
  hero->play("hurt");
  hero->whenDone([&] { ++hurt; });
  ticks(60);
  EXPECT_EQ(done, 0);
  EXPECT_EQ(replaced, 1);
  EXPECT_EQ(hurt, 1);
}

TEST_F(FigureTest, WhatAModelLacksLetsAFightGoOn) {
  const auto hero = fighter();
  bool done = false;
  hero->play("a movement that nobody has");
  hero->whenDone([&] { done = true; });
  ticks(2);
  EXPECT_TRUE(done);
  EXPECT_FALSE(Skeleton::exists(NpcBone::file(4711)));
  const auto stranger = fighter(4711);
  stranger->play("attack");
  ticks(2);
  EXPECT_TRUE(stranger->bounds().width > 0);
}

// A fighter is lifted in front of the dimmed field in the midst of his blow, and put back.
TEST_F(FigureTest, LiftedFightersStayInStep) {
  const auto mask = std::make_shared<ColorLayer>(Color{0, 0, 0, 200});
  scene->addChild(mask, 5);
  const auto lifted = fighter(), twin = fighter();
  lifted->setPosition({300, 150});
  lifted->setZ(3);
  for (const auto& one : {lifted, twin}) {
    one->play("skill");
    one->run(moveBy(0.5, {60, 0}));
  }
  ticks(5);
  lifted->moveTo(*mask);
  ticks(5);
  lifted->moveTo(*scene);
  ticks(3);
  EXPECT_EQ(lifted->z(), 3);
  EXPECT_FLOAT_EQ(lifted->position().x - 300, twin->position().x);
  EXPECT_EQ(lifted->place("head").x, twin->place("head").x);
  EXPECT_EQ(lifted->place("weapon").y, twin->place("weapon").y);
}

TEST_F(FigureTest, FiguresLoadWhileTheGameGoesOn) {
  game->engine.worker.workAtOnce();
  engine::SkeletonLoader loader;
  std::string heard;
  loader.load({}, [&] { heard += 'e'; });
  EXPECT_EQ(heard, "e");
  loader.load({NpcBone::file(1010)}, [&] { heard += 'r'; });  // replaced by the next
  loader.load({NpcBone::file(1020), NpcBone::file(4711)}, [&] { heard += 'd'; });
  EXPECT_EQ(heard, "e");
  ticks(60);
  EXPECT_EQ(heard, "ed");
}

}  // namespace
}  // namespace client
