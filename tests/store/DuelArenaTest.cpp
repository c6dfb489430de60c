/*
 * Follows the reward tiers of duels: they are worked out from the stored record, claimed one by
 * one and kept when the record is cleared.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class DuelArenaTest : public StoreTest {};

TEST_F(DuelArenaTest, TiersOfDuelsWaitToBeClaimed) {
  savePKRankInfo(json(R"({"uaf":{"mwc":5,"rfn":1},"bo":[{"c":5,"n":1},{"c":-1,"n":1}],"bn":0})"));
  savePKRankRewardInfo();
  const auto& tiers = getPKRankRewardInfo();
  EXPECT_TRUE(tiers[0].done && tiers[1].done && !tiers[2].done && !tiers[3].done);
  EXPECT_EQ(tiers[3].n, 1);
  savePKRankRewardNum(4);
  savePKRankRewardNum(5);
  savePKRankRewardNum(5);
  // The record still says five wins, yet the tier claimed above must not return to 1.
  savePKRankRewardInfo();
  EXPECT_EQ(tiers[1].n, 0) << "neither below nor back again";
  removeReFreshTimesByIndex(2);
  EXPECT_EQ(getPKRankInfo().userPKRank.refreshNum, 0);
  addPKRankBuyTime();
  EXPECT_EQ(getPKRankBuyNum(), 1);
  savePKRankInfo(Json());
  EXPECT_EQ(tiers[3].n, 1) << "tiers outlive the record";
}

}  // namespace
}  // namespace client
