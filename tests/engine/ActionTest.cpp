#include <stdexcept>

#include "EngineTest.h"

namespace engine {

using ActionTest = EngineTest;

TEST_F(ActionTest, TwoMovesAtOnceAddUpExactly) {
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

TEST_F(ActionTest, SequenceHandsTimeOnAndCallsInOrder) {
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

TEST_F(ActionTest, CallsWithinInstantPartsAreMadeToo) {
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

TEST_F(ActionTest, WhatTakesNoTimeIsDoneOnce) {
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

TEST_F(ActionTest, EasedSequenceMakesEachCallOnce) {
  const auto node = scene->add<Node>();
  std::string seen;
  const auto say = [&](char c) { return call([&seen, c] { seen += c; }); };
  node->run(ease(Easing::elasticInOut,
                 sequence({moveTo(0.5, {50, 0}), say('a'), moveBy(0.5, {50, 0}), say('b')})));
  ticks(40);
  EXPECT_EQ(seen, "ab");
  EXPECT_FLOAT_EQ(node->position().x, 100);
}

TEST_F(ActionTest, RollUpStopsItself) {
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

TEST_F(ActionTest, FirstValuesApplyAtOnceAndFadesStartWhereTheyShould) {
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

TEST_F(ActionTest, ActionsWaitOffTheScene) {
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
