#include "client/store/older/ReportedFight.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class TrainingTowerTest : public StoreTest {};

TEST_F(TrainingTowerTest, TrainingTower) {
  saveRepairRoomInfo({{{"rid", 1}, {"ilu", 1}, {"uid", 9}}, {{"rid", 2}, {"ilu", 0}}});
  EXPECT_EQ(getRepairRoomInfo().front()["rid"], 2);
  EXPECT_TRUE(getRepairRoomHasPersonByRoomId(WireId(2)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(1)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(3)));
  saveRepairReportInfo({{"type", 4}, {"tp", 3}});
  EXPECT_EQ((*getRepairReportInfoByType(4))["id"], 2);
  removeRepairReportInfo(2);
  EXPECT_FALSE(getRepairReportInfoByType(4));

  saveUserInfo({{"un", "我"}});
  EXPECT_EQ(DataTranslator::tranRepairerReport({{"defu", "他"}}).atkUsername(), "我");
  EXPECT_EQ(DataTranslator::tranRepairerReport({{"atu", "他"}}).atkUsername(), "他");
}

}  // namespace
}  // namespace client
