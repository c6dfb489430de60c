#include <stdexcept>

#include "EngineTest.h"
#include "engine/skeleton/Skeleton.h"

namespace engine {

using TimeTest = EngineTest;

TEST_F(TimeTest, TimerActionsAndMovementOfEqualLengthEndInOneTick) {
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

TEST_F(TimeTest, IntervalsInTicks) {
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

TEST_F(TimeTest, TimersNeverCatchUpAndStayMuteOnceStopped) {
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

TEST_F(TimeTest, TwoMovesAtOnceAddUpExactly) {
  const auto node = scene->add<Node>();
  node->run(moveBy(0.4, {0, 20}));
  ticks(6);
  node->run(ease(Easing::elasticOut, moveBy(0.4, {0, 20})));
  ticks(6);
  node->setPosition({77, node->position().y});
  ticks(12);
  EXPECT_FLOAT_EQ(node->position().y, 40);
  EXPECT_FLOAT_EQ(node->position().x, 77);
}

TEST_F(TimeTest, SequenceHandsTimeOnAndCallsInOrder) {
  const auto node = scene->add<Node>();
  std::string seen;
  const auto say = [&](char c) { return call([&seen, c] { seen += c; }); };
  node->run(
      sequence({say('a'), delay(0.05), say('b'), delay(0.02), say('c'), delay(0.5), say('d')}));
  EXPECT_EQ(seen, "");
  ticks(1);
  EXPECT_EQ(seen, "a");
  ticks(1, 0.1);
  EXPECT_EQ(seen, "abc");
  node->remove();
  ticks(60);
  EXPECT_EQ(seen, "abc");
}

TEST_F(TimeTest, CallsWithinInstantPartsAreMadeToo) {
  const auto node = scene->add<Node>();
  std::string seen;
  const auto say = [&](char c) { return call([&seen, c] { seen += c; }); };
  node->run(sequence({sequence({say('a'), say('b')}), together({say('c'), place({5, 5})}),
                      repeat(say('d'), 2), ease(Easing::backOut, say('e')), delay(0.1), say('f')}));
  EXPECT_EQ(seen, "");
  ticks(1);
  EXPECT_EQ(seen, "abcdde");
  ticks(3);
  EXPECT_EQ(seen, "abcddef");
}

TEST_F(TimeTest, WhatTakesNoTimeIsDoneOnce) {
  const auto node = scene->add<Node>();
  node->run(place({5, 5}));
  node->run(scaleTo(0, 2));
  EXPECT_EQ(node->position(), (Vec2{5, 5}));
  node->setPosition({7, 7});
  node->setScale(3);
  ticks(2);
  EXPECT_EQ(node->position(), (Vec2{7, 7}));
  EXPECT_EQ(node->scale().x, 3);
}

TEST_F(TimeTest, EasedSequenceMakesEachCallOnce) {
  const auto node = scene->add<Node>();
  std::string seen;
  const auto say = [&](char c) { return call([&seen, c] { seen += c; }); };
  node->run(ease(Easing::elasticInOut,
                 sequence({moveTo(0.5, {50, 0}), say('a'), moveBy(0.5, {50, 0}), say('b')})));
  ticks(40);
  EXPECT_EQ(seen, "ab");
  EXPECT_FLOAT_EQ(node->position().x, 100);
}

TEST_F(TimeTest, RollUpStopsItself) {
  const auto node = scene->add<Node>();
  int value = 100, id = 0, calls = 0;
  id = node->run(forever(call([&] {
    ++calls;
    value = std::min(1000, value + 11);
    if (value == 1000) node->stop(id);
  })));
  ticks(100);
  EXPECT_EQ(calls, 82);
  EXPECT_EQ(node->actionCount(), 0U);
}

TEST_F(TimeTest, FirstValuesApplyAtOnceAndFadesStartWhereTheyShould) {
  const auto node = scene->add<Node>();
  node->run(sequence({place({5, 5}), fadeIn(0.1)}));
  EXPECT_EQ(node->opacity(), 0);
  EXPECT_EQ(node->position(), (Vec2{5, 5}));
  ticks(4);
  EXPECT_EQ(node->opacity(), 255);
  node->setOpacity(100);
  node->run(fadeOut(0));
  EXPECT_EQ(node->opacity(), 0);
}

TEST_F(TimeTest, ActionsWaitOffTheScene) {
  const auto node = std::make_shared<Node>();
  node->run(moveBy(0.1, {30, 0}));
  ticks(10);
  EXPECT_EQ(node->position().x, 0);
  scene->addChild(node);
  ticks(2);
  node->detach();
  ticks(10);
  EXPECT_NEAR(node->position().x, 20, 0.01);
  scene->addChild(node);
  ticks(1);
  EXPECT_FLOAT_EQ(node->position().x, 30);
}

}  // namespace engine
