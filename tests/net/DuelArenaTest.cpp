#include "tests/net/TwoPlayers.h"

namespace testserver {
namespace {

class DuelArenaTest : public TwoPlayers {
 protected:
  Json answerTo(One& who, const std::string& act) {
    ask(who, act);
    return who.heard[act + "Rq"].back();
  }
  int fight(One& who, const Json& opponent) {
    Json asked{{"tp", 5}, {"pa", opponent}};
    for (const client::HeroRecord& hero : server.player(who.id()).heroes)
      if (hero.isFighting()) asked["p" + std::to_string(hero.pos)] = hero.userHeroId.sent();
    return ask(who, "Battle.fight", asked);
  }
  // Players of like strength meet, sooner or later.
  void duel() {
    server.player(one.id()).user.gold = 10'000;
    Json opponent = answerTo(one, "Arena.enter")["pls"][0];
    for (int tries = 0; tries < 200 && opponent["unm"] != other.name; ++tries)
      opponent = answerTo(one, "Arena.refresh")["pls"][0];
    ASSERT_EQ(opponent["unm"], other.name);
    setStrength(one, strong);
    ASSERT_EQ(fight(one, opponent["pid"]), 1000);
  }
};

TEST_F(DuelArenaTest, WhoeverIsChallengedFindsItInHisRecord) {
  ask(one, "Arena.enter");
  EXPECT_EQ(fight(one, "4711"), 2002) << "only whoever stands there";
  duel();
  const Json own = answerTo(one, "Arena.pkRecord")["prl"][0];
  const Json his = answerTo(other, "Arena.pkRecord")["prl"][0];
  EXPECT_EQ(own["unm"], other.name);
  EXPECT_EQ(his["unm"], one.name);
  EXPECT_EQ(own["rst"], 1);
  EXPECT_EQ(his["rst"], 0);
  EXPECT_NE(own["df"], his["df"]);
  EXPECT_EQ(answerTo(one, "Arena.scoreRank")["sc"], 1);
}

TEST_F(DuelArenaTest, WhoWasAwayFindsWhatHappenedToHimToday) {
  server.leave(other.client);
  server.moveClock(24 * 60 * minute);
  duel();
  logIn(other);
  EXPECT_EQ(answerTo(other, "Arena.pkRecord")["prl"].size(), 1U);
}

// A day has ten duels; more can be had, and the next day all begins anew.
TEST_F(DuelArenaTest, ADayHasItsDuelsAndItsGifts) {
  setStrength(one, strong);
  for (int duel = 1; duel <= 10; ++duel) {
    const Json dt = answerTo(one, "Arena.enter");
    ASSERT_EQ(fight(one, dt["pls"][0]["pid"]), 1000) << duel;
  }
  const Json pid = answerTo(one, "Arena.enter")["pls"][0]["pid"];
  EXPECT_EQ(fight(one, pid), Code::usedUp);
  ask(one, "Arena.buyNum", {{"buyNum", 1}});
  EXPECT_EQ(fight(one, pid), 1000);
  for (const int goal : {3, 5, 8}) {
    EXPECT_EQ(ask(one, "Arena.getGift", {{"winNum", goal}}), 1000);
    EXPECT_EQ(ask(one, "Arena.getGift", {{"winNum", goal}}), Code::gone) << "once a day";
  }
  moveTo(0, 0);
  const Json state = answerTo(one, "Arena.enter")["uaf"];
  EXPECT_EQ(state["pn"], 10);
  EXPECT_EQ(state["wn"], 0);
  EXPECT_EQ(ask(one, "Arena.getGift", {{"winNum", 3}}), Code::gone);
}

}  // namespace
}  // namespace testserver
