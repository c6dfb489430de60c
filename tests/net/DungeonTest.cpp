// The resource dungeons as the server keeps them.
#include "client/events/ResourcePassRequests.h"
#include "tests/net/TwoPlayers.h"

namespace testserver {
namespace {

class DungeonTest : public TwoPlayers {
 protected:
  DungeonTest() {
    while (server.clock().local(server.now()).weekday != 7) server.moveClock(24 * 60 * minute);
    setStrength(one, strong);
  }
  Player& me() { return server.player(one.id()); }
  int at(const std::string& act, int stage, int difficulty = 1) {
    return ask(one, "Resource." + act, {{"fbType", 1}, {"fbDif", difficulty}, {"g", stage}});
  }
  int stars() { return one.heard["Resource.startUpRq"].back()["v"]; }
  int fight(int stage, bool withAllStars = false) {
    Json dt{{"tp", 12}, {"fbType", 1}, {"fbDif", 1}, {"g", stage}};
    if (withAllStars) dt["star"] = 1;
    for (const client::HeroRecord& hero : me().heroes)
      if (hero.isFighting()) dt["p" + std::to_string(hero.pos)] = hero.userHeroId.sent();
    return ask(one, "Battle.fight", dt);
  }
};

TEST_F(DungeonTest, OnlyTheNextStageIsOpen) {
  EXPECT_EQ(at("startShow", 2), Code::cannotFight);
  EXPECT_EQ(fight(2), Code::cannotFight);
  EXPECT_EQ(fight(1), 1000);
  EXPECT_EQ(fight(1), Code::cannotFight) << "nothing is paid twice";
  for (const int stage : {2, 3, 4, 5}) EXPECT_EQ(fight(stage), 1000);
  for (const char* act : {"startShow", "startUp", "startOneKey"})
    EXPECT_EQ(at(act, 6), Code::cannotFight) << "there are five";
  EXPECT_EQ(fight(6), Code::cannotFight);
  EXPECT_EQ(at("showJd", 0, 5), Code::tooFew) << "there is no fifth difficulty";
  EXPECT_EQ(at("reset", 0, 5), Code::tooFew);
  EXPECT_EQ(ask(one, "Resource.show", {{"fbType", 4}}), Code::tooFew);
}

TEST_F(DungeonTest, StarsNeverFall) {
  ASSERT_EQ(at("startShow", 1), 1000);
  int before = one.heard["Resource.startShowRq"].back()["v"];
  EXPECT_TRUE(before >= 1 && before <= 3);
  for (int i = 0; i < 100 && before < 5; ++i) {
    const auto ingots = me().user.gold;
    ASSERT_EQ(at("startUp", 1), 1000);
    EXPECT_EQ(me().user.gold, ingots - 1);
    EXPECT_GE(stars(), before);
    before = stars();
  }
  EXPECT_EQ(before, 5);
  EXPECT_EQ(at("startUp", 1), Code::gone) << "there are no more to be had";
  const auto ingots = me().user.gold;
  EXPECT_EQ(fight(1, true), 1000);
  EXPECT_EQ(me().user.gold, ingots) << "it has five already";
}

// Only a victory takes the attempt; what was paid for the stars is not lost with the fight.
TEST_F(DungeonTest, ALostFightCostsNoAttempt) {
  setStrength(one, weak);
  const auto ingots = me().user.gold;
  ASSERT_EQ(fight(1, true), 1000);
  EXPECT_EQ(me().user.gold, ingots - 10);
  setStrength(one, strong);
  ASSERT_EQ(fight(1, true), 1000);
  EXPECT_EQ(me().user.gold, ingots - 10);
  EXPECT_EQ(at("startShow", 1, 2), Code::usedUp) << "the day's attempt has gone to the first run";
  EXPECT_EQ(at("startShow", 2), 1000) << "which goes on";
}

}  // namespace
}  // namespace testserver
