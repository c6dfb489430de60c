/*
 * Plays a day's tournament against a server whose clock is moved by hand: sign-up at 12:10, groups
 * at 12:30, finals at 12:45 and the end by 13:01. The tests send acts with ask, check the code it
 * returns and then read what the server has pushed. A status is the last one pushed, so what a
 * check sees depends on the step just before it.
 */
#include <unistd.h>

#include "client/store/Tournament.h"
#include "tests/net/TwoPlayers.h"

namespace testserver {
namespace {

using client::ContestStatusRecord;
using Phase = ContestStatusRecord::Phase;
using Fight = ContestStatusRecord::Fight;

class TournamentTest : public TwoPlayers {
 protected:
  // The base has logged both players in before this runs; 12:00 lies ahead of the sign-up.
  TournamentTest() { moveTo(12, 0); }

  // A push must have come already, since back() of an empty list is undefined; the tests send
  // Contest.enter before they ask for a status.
  static ContestStatusRecord statusOf(One& who) {
    return client::readRecord<ContestStatusRecord>(who.heard["Contest.pushStatus"].back());
  }
  static std::vector<Json>& fightsOf(One& who) { return who.heard["Contest.pushBattle"]; }
  std::vector<std::string> prizesOf(const One& who) { return mailsOf(who, "群英会奖励"); }
};

TEST_F(TournamentTest, TwoPlayersMeetInOneTournament) {
  for (One& each : players) {
    ask(each, "Contest.enter");
    EXPECT_EQ(statusOf(each).phase, Phase::closed);
    EXPECT_EQ(ask(each, "Contest.reg"), 2001) << "before the sign-up";
    setStrength(each, strong);
  }
  moveTo(12, 10);
  for (One& each : players) EXPECT_EQ(ask(each, "Contest.reg"), 1000);
  EXPECT_EQ(statusOf(one).taken, 2) << "he is told of the other";
  EXPECT_EQ(ask(one, "Contest.reg"), 2003) << "one place is enough";
  moveTo(12, 29);
  EXPECT_EQ(statusOf(one).taken, 32);
  // Minutes after 12:00 and the round expected then. Round 3 holds at 41 and still at 45, so the
  // finals begin without a new round; minute 60 is 13:00.
  const std::vector<std::pair<int, int>> rounds{{30, 0}, {31, 1}, {35, 1}, {36, 2}, {40, 2},
                                                {41, 3}, {45, 3}, {50, 3}, {51, 4}, {60, 4}};
  for (const auto& [at, round] : rounds) {
    moveTo(12, at);
    EXPECT_EQ(statusOf(one).round, round) << at;
    EXPECT_EQ(statusOf(one).phase, at < 45 ? Phase::groups : Phase::finals) << at;
    // Whoever is still in has a lostIn above the current round, and each round halves them: 32 >>
    // 0 is 32, 32 >> 3 is 4, 32 >> 4 is 2.
    const auto left = std::ranges::count_if(
        statusOf(one).players, [&](const auto& player) { return player.lostIn > round; });
    EXPECT_EQ(left, 32 >> round) << at;
  }
  moveTo(13, 1);
  EXPECT_TRUE(statusOf(one).isOver());
  EXPECT_EQ(statusOf(one).players.size(), 32U);

  // Nobody else could stop them, so one has stopped the other.
  const auto shared = std::ranges::find_if(fightsOf(one), [this](const Json& fight) {
    return fight["aun"] == other.name || fight["dun"] == other.name;
  });
  ASSERT_NE(shared, fightsOf(one).end());
  // A copy, because the report asked for below is pushed onto the very list that shared points
  // into, which may move its elements.
  const Json met = *shared;
  EXPECT_TRUE(std::ranges::count(fightsOf(other), met)) << "both have seen the same fight";
  ask(one, "Contest.getReport", {{"tp", 2}, {"aun", met["aun"]}, {"dun", met["dun"]}});
  EXPECT_TRUE(fightsOf(one).back() == met) << "and so it is told again";
  // An rf of 1 gives the fight to aun, any other value to dun.
  const bool oneWon = met[met["rf"] == 1 ? "aun" : "dun"] == one.name;
  EXPECT_THAT(prizesOf(oneWon ? one : other), testing::Contains(testing::HasSubstr("冠军")));
  EXPECT_THAT(prizesOf(oneWon ? other : one), testing::Not(testing::IsEmpty()));

  // Midnight lies behind 13:01, so moveTo goes on to the next day.
  moveTo(0, 0);
  EXPECT_EQ(statusOf(one).phase, Phase::closed) << "the next day has its own";
  EXPECT_EQ(statusOf(one).taken, 0);
}

TEST_F(TournamentTest, ALostPlaceCanBeWonBack) {
  moveTo(12, 10);
  ask(one, "Contest.enter");
  ask(one, "Contest.reg");
  EXPECT_EQ(statusOf(one).part, ContestStatusRecord::Part::holder);
  EXPECT_EQ(statusOf(one).fight, Fight::none);
  setStrength(one, weak);
  // At most 100 steps of 10 seconds, so the wait ends by 12:26:40, before the first round.
  for (int i = 0; i < 100 && statusOf(one).fight != Fight::lost; ++i) server.moveClock(10 * second);
  ASSERT_EQ(statusOf(one).fight, Fight::lost);
  EXPECT_EQ(one.heard["Contest.pushMsg"].size(), 1U);
  EXPECT_TRUE(statusOf(one).opponent);
  EXPECT_TRUE(fightsOf(one).empty()) << "he was not called away";
  EXPECT_EQ(ask(one, "Contest.reg"), 2002) << "he rests";

  const auto ingots = server.player(one.id()).user.gold;
  // Both calls are answered with success, but only the first has a rest to end and costs the 20
  // ingots.
  for (int twice = 0; twice < 2; ++twice) EXPECT_EQ(ask(one, "Contest.endCoolTime"), 1000);
  EXPECT_EQ(server.player(one.id()).user.gold, ingots - 20) << "it is paid once";
  setStrength(one, strong);
  EXPECT_EQ(ask(one, "Contest.reg"), 1000);
  EXPECT_EQ(statusOf(one).fight, Fight::won);
  EXPECT_EQ(fightsOf(one).size(), 1U);
  EXPECT_EQ(statusOf(one).taken, 32);
}

TEST_F(TournamentTest, WhoeverIsNotAmongTheBestMayBetOnOneOfFour) {
  ask(one, "Contest.enter");
  ask(other, "Contest.enter");
  moveTo(12, 10);
  setStrength(other, strong);
  ask(other, "Contest.reg");
  moveTo(12, 44);
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", 1}}), 2003) << "too early";
  moveTo(12, 45);
  EXPECT_TRUE(statusOf(one).betsOpen);
  EXPECT_FALSE(statusOf(other).betsOpen);
  // A named copy, because find_if on the players of a temporary would not return an iterator that
  // can be followed.
  const auto status = statusOf(one);
  const auto place = [&](bool finalist) {
    return std::ranges::find_if(status.players,
                                [&](const auto& player) {
                                  // True picks the other player; false picks the first who was
                                  // already out when four were left.
                                  return finalist ? player.name == other.name : player.lostIn < 4;
                                })
        ->place;
  };
  EXPECT_EQ(ask(other, "Contest.bet", {{"ind", place(true)}}), 2004);
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(false)}}), Code::gone);
  const auto copper = server.player(one.id()).user.copper;
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(true)}}), 1000);
  EXPECT_EQ(statusOf(one).backed, place(true));
  EXPECT_EQ(ask(one, "Contest.bet", {{"ind", place(true)}}), 2002);
  EXPECT_EQ(server.player(one.id()).user.copper, copper - 1);
  moveTo(13, 5);
  EXPECT_THAT(prizesOf(one), testing::ElementsAre(testing::HasSubstr("押中冠军")));
}

TEST_F(TournamentTest, ReportsOutliveTheServer) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("tournament" + std::to_string(getpid()));
  server.keepIn(folder);
  moveTo(12, 10);
  ask(one, "Contest.enter");
  ask(one, "Contest.reg");
  moveTo(12, 31);
  ask(one, "Contest.getReport", {{"tp", 1}});
  ASSERT_FALSE(fightsOf(one).empty());
  const Json seen = fightsOf(one).back();

  TestServer later{clock};
  later.keepIn(folder);
  // Brings the second server to the time of the first, so that both are in the same tournament.
  later.moveClock(server.now() - later.now());
  later.receive(
      one.client,
      {{"act", "User.login"},
       {"dt", {{"uid", one.name}, {"sid", "d1"}, {"tk", TestServer::tokenOf(one.name)}}}});
  // Emptied so that the single entry counted below can only come from the second server.
  fightsOf(one).clear();
  later.receive(one.client, {{"act", "Contest.getReport"}, {"dt", {{"tp", 1}}}});
  ASSERT_EQ(fightsOf(one).size(), 1U);
  EXPECT_TRUE(fightsOf(one).front() == seen);
  std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace testserver
