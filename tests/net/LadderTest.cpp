#include "client/store/Fights.h"
#include "client/store/Ladder.h"
#include "client/store/Leaderboards.h"
#include "tests/net/TwoPlayers.h"

namespace testserver {
namespace {

class LadderTest : public TwoPlayers {
 protected:
  LadderTest() {
    for (One& each : players) ask(each, "Pk.enter");
  }
  int placeOf(One& who) {
    ask(who, "Pk.enter");
    return who.heard["Pk.enterRq"].back()["upi"]["rk"];
  }
  int challenge(One& who, const client::WireId& rival) {
    Json asked{{"tp", 2}, {"pa", rival.text()}};
    for (const client::HeroRecord& hero : server.player(who.id()).heroes)
      if (hero.isFighting()) asked["p" + std::to_string(hero.pos)] = hero.userHeroId.sent();
    return ask(who, "Battle.fight", asked);
  }
};

TEST_F(LadderTest, TwoPlayersTakeEachOthersPlace) {
  const int first = placeOf(one), second = placeOf(other);
  ASSERT_EQ(second, first + 1) << "who comes later stands behind";
  setStrength(one, weak);
  setStrength(other, strong);
  ASSERT_EQ(challenge(other, 11), 1000);
  EXPECT_EQ(placeOf(other), first);
  EXPECT_EQ(placeOf(one), second);
  ASSERT_EQ(challenge(other, 11), 1000);
  EXPECT_EQ(placeOf(other), first) << "a place below his own is not worth taking";
  EXPECT_EQ(challenge(one, 11), 2002) << "nobody fights himself";
  EXPECT_EQ(challenge(one, 4711), 2002);
  Player& beginner = server.player("丙@d1");
  beginner.created = true;
  beginner.user.playerId = 13;
  EXPECT_EQ(challenge(one, 13), 2002) << "he is not on the ladder";

  moveTo(0, 0);
  EXPECT_THAT(mailsOf(other, "论剑排名奖励"),
              testing::ElementsAre(testing::HasSubstr("第" + std::to_string(first))));
}

// What each board ranks by falls from place to place, and everybody who has some of it is on it.
TEST_F(LadderTest, EachBoardHasItsOwnOrder) {
  server.player(one.id()).user.level = 61;
  server.player(other.id()).user.vipLevel = 17;
  const auto board = [&](client::RankType type) {
    ask(one, "Rank.getRanks", {{"tp", static_cast<int>(type)}});
    return client::readList<client::LevelRankRecord>(one.heard["Rank.getRanksRq"].back()["ul"]);
  };
  using enum client::RankType;
  for (const auto type : {transcript, elite, story, total, level}) {
    const auto rows = board(type);
    EXPECT_GT(rows.size(), 20U) << static_cast<int>(type);
    EXPECT_TRUE(std::ranges::is_sorted(rows, std::greater(), &client::LevelRankRecord::level));
  }
  EXPECT_EQ(board(level).front().userName, one.name);
  EXPECT_EQ(board(vip).front().userName, other.name);
  EXPECT_NE(board(hero).front().heroName, "");
  EXPECT_EQ(board(athletics).size(), 100U) << "more stand on the ladder";
  EXPECT_NE(board(story).front().level, board(elite).front().level);
}

}  // namespace
}  // namespace testserver
