#include "client/fight/FightTimeline.h"

#include <gtest/gtest.h>

#include <memory>
#include <optional>
#include <stdexcept>

namespace client {
namespace {

class FightTimelineTest : public testing::Test {
 protected:
  FightTimelineTest() {
    timeline.ended = [this] { told += '.'; };
  }
  // Tells its name when it begins; the test says when it is done.
  FightTimeline::Action named(char name) {
    return [this, name](const FightTimeline::Done& done) {
      told += name;
      dones[name] = done;
    };
  }
  static void atOnce(const FightTimeline::Done& done) { done(); }

  FightTimeline timeline;
  std::map<char, FightTimeline::Done> dones;
  std::string told;
};

TEST_F(FightTimelineTest, AGroupWaitsForAllOfTheOneBefore) {
  timeline.add({named('a'), named('b')});
  timeline.add(FightTimeline::Group{});
  timeline.add({FightTimeline::Action(atOnce), named('c')});
  timeline.run();
  EXPECT_EQ(told, "ab");
  dones['a']();
  dones['a']();  // counts once
  EXPECT_EQ(told, "ab");
  dones['b']();
  EXPECT_EQ(told, "abc");
  dones['c']();
  EXPECT_EQ(told, "abc.");
}

TEST_F(FightTimelineTest, MoreIsAskedForUntilThereIsNone) {
  int left = 100'000;  // acts that show nothing must not call each other ever deeper
  timeline.more = [&] {
    if (left % 2 == 0) timeline.add(FightTimeline::Action(atOnce));
    return left-- > 0;
  };
  timeline.run();
  EXPECT_EQ(told, ".");
  EXPECT_LE(left, 0);
}

TEST_F(FightTimelineTest, WhatFailsIsDone) {
  timeline.add([](const FightTimeline::Done&) { throw std::runtime_error("no such picture"); });
  timeline.add(named('a'));
  timeline.run();
  EXPECT_EQ(told, "a");
}

TEST_F(FightTimelineTest, WhenItIsStoppedWhatStillPlaysEndsUnheard) {
  timeline.add(named('a'));
  timeline.add(named('b'));
  timeline.run();
  timeline.stop();
  EXPECT_EQ(told, "a.") << "inside the call";
  dones['a']();
  timeline.stop();
  timeline.run();
  EXPECT_EQ(told, "a.");
}

TEST_F(FightTimelineTest, ItMayGoWhenItEnds) {
  auto own = std::make_unique<FightTimeline>();
  own->add(named('a'));
  own->ended = [&] { own.reset(); };
  own->run();
  dones['a']();
  EXPECT_EQ(own, nullptr);
  dones['a']();  // nobody is there to hear it
}

}  // namespace
}  // namespace client
