/*
 * Checks that a ladder message changes only the values it carries, and that level and rank lead to
 * the right group and score.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class LadderTest : public StoreTest {
 protected:
  static void reachLevel(int level) { saveUserInfo({{"lv", level}, {"pid", 9}}); }
};

TEST_F(LadderTest, StandingOnTheLadderKeepsWhatIsNotSent) {
  saveUserPkAwardInfo(0);
  saveUserPkInfo(json(R"({"pkt":7,"bpkt":2,"rk":40,"fr":30})"));
  saveUserPkInfo(json(R"({"rk":35})"));
  EXPECT_EQ(getPkTimeLimit(), 7);
  EXPECT_EQ(getBuyPkTimes(), 2);
  EXPECT_EQ(getRank(), 35);
  EXPECT_EQ(getUserPKBestRank(), 0);
  EXPECT_EQ(getPKAward(), 0);
}

TEST_F(LadderTest, GroupsOfTheLadderFollowTheLevel) {
  // The pairs sit on the edges: 20 to 39 share group 1, 40 opens group 2, and from 150 on the
  // group stays 13.
  const std::pair<int, int> cases[] = {{19, -1},  {20, 1},   {39, 1},  {40, 2},
                                       {149, 12}, {150, 13}, {999, 13}};
  for (const auto& [level, group] : cases) {
    reachLevel(level);
    EXPECT_EQ(getGroupRankId(), group) << level;
  }
  EXPECT_EQ(getGroupName(6), "先天组");
  EXPECT_EQ(getGroupName(7), "");
  EXPECT_EQ(getPkRankScore(-5), std::pair(0, 0));
  EXPECT_EQ(getPkRankScore(1), std::pair(300, 1200));
  OwnTables own;
  // Each rank opens a range that lasts until the next one: 3500 lies past 3000 and gets 7, not 90.
  own.write("static_data/rankScoreCfg.json", "{rank={1,3000},score={90,7}}");
  EXPECT_EQ(getRankScore(3500), 7);
}

}  // namespace
}  // namespace client
