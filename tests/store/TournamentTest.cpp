#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class TournamentTest : public StoreTest {};

TEST_F(TournamentTest, TheTournamentsTipIsShownOnce) {
  EXPECT_FALSE(getArenaTips());
  saveArenaTips(json(R"({"tp":2,"msg":"x"})"));
  EXPECT_EQ(getArenaTips()->msg, "x");
  checkedArenaTips();
  EXPECT_FALSE(getArenaTips());
  EXPECT_FALSE(getSystemContestRewardList().empty());
  const auto player = DataTranslator::tranContestUserInfo(
      json(R"({"nk":"x","hls":[{"shid":1020,"lv":3},null,{"shid":1020,"lv":8}]})"));
  ASSERT_EQ(player.heroList().size(), 2u);
  EXPECT_EQ(player.heroList()[0]->level, 8);
}

TEST_F(TournamentTest, AStatusWithoutAPhaseOnlyTellsTheTime) {
  saveContestStatus(json(R"({"st":2,"nst":5000,"nstn":"决赛","round":1,"rmc":"21","isbet":1,
      "rl":[{"ind":4,"gid":2,"drn":9,"shid":1020,"un":"x"},{"ind":5}]})"));
  saveContestStatus(json(R"({"nst":9000,"nstn":"半决赛"})"));
  saveContestStatus(json("{}"));
  const ContestStatusRecord& status = getContestStatus();
  EXPECT_EQ(status.phase, ContestStatusRecord::Phase::groups);
  EXPECT_EQ(status.phaseEnds, 9000);
  EXPECT_EQ(status.nextPhase, "");
  EXPECT_EQ(status.taken, 21);
  EXPECT_EQ(status.backed, -1) << "nobody has been backed when none is named";
  ASSERT_EQ(status.players.size(), 2u);
  EXPECT_FALSE(status.players[0].isFree());
  EXPECT_TRUE(status.players[1].isFree());
}

}  // namespace
}  // namespace client
