#include "client/store/older/Tower.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

class TowerTest : public StoreTest {};

TEST_F(TowerTest, FloorsAreCounted) {
  const auto floor = DataTranslator::tranFloorData(
      json(R"([{"mid":3,"fl":2,"pos":5,"obt":0,"psd":1},{"pos":6,"obt":0},{"pos":7,"obt":1}])"));
  EXPECT_EQ(floor.mapId, 3);
  EXPECT_EQ(floor.troopCount, 1);
  EXPECT_EQ(floor.totalTroopCount, 2);
  EXPECT_EQ(floor.boxCount, 0);
  EXPECT_TRUE(floor.monsters.at(7).isBox());
  EXPECT_TRUE(DataTranslator::tranFloorData(Json()).monsters.empty());
}

}  // namespace
}  // namespace client
