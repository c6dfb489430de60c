#include "EngineTest.h"
#include "engine/skeleton/Skeleton.h"

namespace engine {

using TimersTest = EngineTest;

TEST_F(TimersTest, TimerActionsAndMovementOfEqualLengthEndInOneTick) {
  files.addSearchPath(folder);
  ASSERT_TRUE(files.writeOwn("figure", R"({"body":"body"})"));
  ASSERT_TRUE(files.writeOwn("body", "{pieces={{name='root'}},movements={blow={duration=0.5}}}"));
  const auto node = scene->add<Node>();
  const auto figure = scene->add<Skeleton>("figure");
  std::vector<long> ends;
  const auto note = [&] { ends.push_back(engine.tick()); };
  for (const double hitch : {1.0 / 30, 2.0}) {
    ends.clear();
    engine.timers
        .after(0,
               [&] {
                 engine.timers.after(0.5, note).letGo();
                 figure->play("blow");
                 figure->whenDone(note);
                 node->run(sequence({delay(0.5), call(note)}));
                 node->run(sequence({moveBy(0.5, {10, 0}), call(note)}));
               })
        .letGo();
    ticks(5);
    ticks(1, hitch);
    ticks(20);
    EXPECT_EQ(ends, std::vector<long>(4, ends.at(0)));
  }
}

TEST_F(TimersTest, IntervalsInTicks) {
  const struct {
    double interval;
    int ticks, calls;
  } cases[] = {{1.0 / 300, 1800, 1800}, {0, 30, 30},  {0.033, 30, 30},
               {1, 1800, 60},           {0.04, 6, 5}, {0.2, 6, 1}};
  for (const auto& c : cases) {
    int calls = 0;
    const Timer timer = engine.timers.every(c.interval, [&](double) { ++calls; });
    ticks(c.ticks);
    EXPECT_EQ(calls, c.calls) << c.interval;
  }
}

TEST_F(TimersTest, TimersNeverCatchUpAndStayMuteOnceStopped) {
  int calls = 0;
  double passed = 0;
  Timer second = engine.timers.every(0.05, [&](double dt) {
    ++calls;
    passed = dt;
  });
  ticks(1, 0.1);
  EXPECT_EQ(calls, 1);
  EXPECT_DOUBLE_EQ(passed, 0.1);
  const Timer first = engine.timers.every(0, [&](double) { second.stop(); });
  Timer third =
      engine.timers.every(0, [](double) { throw std::runtime_error("ends this callback alone"); });
  ticks(3);
  const int before = calls;
  ticks(3);
  EXPECT_EQ(calls, before);
  EXPECT_TRUE(third.running());
  EXPECT_EQ(engine.timers.count(), 2U);
}

}  // namespace engine
