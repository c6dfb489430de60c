#include "StoreTest.h"

namespace client {
namespace {

using namespace DataManager;  // NOLINT(google-build-using-namespace): what is tested

class OlderSectionsTest : public StoreTest {};

TEST_F(OlderSectionsTest, NationWar) {
  EXPECT_EQ(getMyDefenseNum(), 0);
  nationWar().war = readRecord<WarEnterRecord>(
      {{"stm", 5}, {"hl", {2}}, {"uws", {{"po", 12}, {"mdn", 3}, {"icd", 7}}}});
  updateCityWarInfo({{"icd", 9}});
  EXPECT_EQ(nationWar().war.curUserWarInfo->inspireCD, 9);
  EXPECT_EQ(nationWar().war.curUserWarInfo->point, 12);
  EXPECT_EQ(getMyDefenseNum(), 3);

  for (int i = 1; i <= 5; ++i) addWarFight({{"rid", i}});
  removeFight(WireId(1));
  const auto fights = getFight();
  ASSERT_EQ(fights.size(), 3U);
  EXPECT_EQ(fights.front()->report["rid"], 2);
  EXPECT_EQ(fights.back()->report["rid"], 4);
}

TEST_F(OlderSectionsTest, TrainingTower) {
  saveRepairRoomInfo({{{"rid", 1}, {"ilu", 1}, {"uid", 9}}, {{"rid", 2}, {"ilu", 0}}});
  EXPECT_EQ(trainingTower().rooms.front()["rid"], 2);
  EXPECT_TRUE(getRepairRoomHasPersonByRoomId(WireId(2)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(1)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(3)));
  saveRepairReportInfo({{"tp", 4}});
  EXPECT_EQ((*getRepairReportInfoByType(4))["id"], 2);
  removeRepairReportInfo(2);
  EXPECT_FALSE(getRepairReportInfoByType(4));
}

}  // namespace
}  // namespace client
