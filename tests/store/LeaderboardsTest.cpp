/*
 * Checks that each leaderboard is kept under its own type and that the top lists are ordered by
 * rank.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class LeaderboardsTest : public StoreTest {};

TEST_F(LeaderboardsTest, LeaderboardsComeOneByOne) {
  saveRankList(json(R"({"tp":8,"ur":3,"ul":[{"rk":1,"un":"a"}]})"));
  saveRankList(json(R"({"tp":11,"ur":5})"));
  EXPECT_EQ(getUserCurrentRank(RankType::level), 3);
  EXPECT_EQ(getRankList(RankType::level).at(0).userName, "a");
  EXPECT_TRUE(getRankList(RankType::total).empty());
  // The ranks are sent as 3, 1, 2; once sorted, the entry with wp 60 is at index 0 and rank 3 at
  // index 2.
  saveTopRankInfo(json(R"({"pr":[{"rk":3},{"rk":1,"wp":60},{"rk":2}],
      "hcr":[{"rk":1,"shid":1024,"img":5}]})"));
  const auto& strongest = getTopRankInfo(TopRankType::power);
  EXPECT_EQ(strongest.at(0).winPercent(), "60%");
  EXPECT_EQ(strongest.at(2).rank, 3);
  EXPECT_EQ(getTopRankInfo(TopRankType::heroColor).at(0).color(), 4);
  EXPECT_TRUE(getTopRankInfo(TopRankType::wealth).empty());
}

}  // namespace
}  // namespace client
