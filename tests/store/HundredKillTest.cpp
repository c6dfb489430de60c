/*
 * Checks that kill records are capped with the newest in front, and that an arena's server times
 * are converted to the local clock.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class HundredKillTest : public StoreTest {};

TEST_F(HundredKillTest, HundredKillsAreRemembered) {
  for (int i = 1; i <= 101; ++i) setPvpFightRecord(i);
  EXPECT_EQ(getPvpFightRecord().size(), 100u);
  EXPECT_EQ(getPvpFightRecord().front(), 101);
  saveServerSystemTimeAtStart(10'000);
  clock.setWall(500'000);
  savePvpArenaConfig(json(R"({"st":11500,"et":70000})"));
  // Times are sent in milliseconds: 11500 is 1500 past the server start of 10000, so 1.5 s past
  // the local 500 s.
  EXPECT_DOUBLE_EQ(getPvpStartTime(), 501.5);
  clearPvpData();
  EXPECT_TRUE(getPvpFightRecord().empty());
  EXPECT_DOUBLE_EQ(getPvpEndTime(), 560);
  savePvpArenaConfig(Json());
  EXPECT_DOUBLE_EQ(getPvpEndTime(), 500) << "it is over";
}

}  // namespace
}  // namespace client
