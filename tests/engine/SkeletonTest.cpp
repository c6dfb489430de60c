#include "engine/skeleton/Skeleton.h"

#include "EngineTest.h"
#include "engine/particles/Particles.h"

namespace engine {

class SkeletonTest : public EngineTest {
 protected:
  SkeletonTest() {
    files.addSearchPath(folder);
    files.writeOwn("figure", R"({"body":"body"})");
    files.writeOwn("body",
                   "{pieces={{name='root'}},movements={attack={duration=1},hurt={duration=0.2},"
                   "stand={duration=0.5,loops=true}}}");
  }
  std::function<void()> say(char c) {
    return [this, c] { seen += c; };
  }
  std::string seen;
};

TEST_F(SkeletonTest, AReplacedMovementIsReportedAndItsCallbackDropped) {
  const auto figure = scene->add<Skeleton>("figure");
  figure->play("attack");
  figure->whenDone(say('a'));
  figure->whenReplaced(say('r'));
  ticks(5);
  figure->play("hurt");
  EXPECT_EQ(seen, "r");
  figure->whenDone(say('h'));
  figure->whenReplaced(say('x'));  // it comes to its end, so nothing replaces it
  ticks(10);
  EXPECT_EQ(seen, "rh");
  figure->play("stand");
  figure->whenDone(say('s'));
  ticks(40);
  figure->play("attack");
  EXPECT_EQ(seen, "rhs") << "once, at the first loop's end";
}

TEST_F(SkeletonTest, WhatIsLackingEndsInTheNextTick) {
  for (const char* file : {"figure", "no such figure"}) {
    const auto figure = scene->add<Skeleton>(file);
    seen.clear();
    figure->play("dance");
    figure->whenDone(say('d'));
    EXPECT_EQ(seen, "");
    ticks(1);
    EXPECT_EQ(seen, "d") << file;
  }
}

TEST_F(SkeletonTest, AFigureThatIsTakenAwayLeavesNothingBehind) {
  const auto before = Node::count();
  {
    const auto figure = scene->add<Skeleton>("figure");
    figure->play("attack");
    figure->whenDone([figure] { figure->play("stand"); });
    figure->remove();
  }
  EXPECT_EQ(Node::count(), before);
}

TEST_F(SkeletonTest, AMovementGoesOnWhileItsNodeIsHiddenAndMovesToAnotherParent) {
  const auto side = scene->add<Node>(), mask = scene->add<Node>();
  const auto lifted = side->add<Skeleton>("figure"), twin = side->add<Skeleton>("figure");
  std::vector<long> ends;
  for (const auto& figure : {lifted, twin}) {
    figure->play("attack");
    figure->whenDone([&] { ends.push_back(engine.tick()); });
  }
  ticks(5);
  lifted->moveTo(*mask);
  lifted->setVisible(false);
  lifted->stopActions();
  ticks(40);
  ASSERT_EQ(ends.size(), 2U);
  EXPECT_EQ(ends[0], ends[1]);
}

TEST_F(SkeletonTest, ParticlesGoWhenSpentWhateverTheirFileSays) {
  files.writeOwn("spent", R"({"rate":30,"seconds":0.2,"life":0.1})");
  files.writeOwn("endless", R"({"rate":1e300,"most":2000000000,"seconds":0.1,"life":0.1})");
  for (const char* file : {"spent", "endless", "body", "no such file"}) {
    const auto burst = scene->add<Particles>(file);
    ticks(15);
    EXPECT_EQ(burst->parent(), nullptr) << file;
  }
}

}  // namespace engine
