/*
 * Checks the points mode, whose heroes have places of their own, apart from the usual formation.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class PointsModeTest : public StoreTest {};

TEST_F(PointsModeTest, PointsModeHasItsOwnFormation) {
  saveUserThousandInfo(json(R"({"nextm":90000,"txt6":"x"})"));
  saveUserThousandInfo(Json());
  // nextm is in milliseconds, and the empty message after it changed nothing.
  EXPECT_EQ(getThousandInfo().nextTime(), 90);
  EXPECT_EQ(getThousandInfo().txt[5], "x");
  saveThousandAwardList(json(R"([{"id":1},{"id":2},{"id":1}])"));
  deleteThousandAward(WireId(1));
  // Both awards with id 1 go at once.
  EXPECT_EQ(getThousandAwardList().size(), 1u);
  saveThousandHeroList(json(R"([{"uhid":1,"pos":0},{"uhid":2,"pos":3},{"uhid":3}])"));
  EXPECT_EQ(getThousandPosHeroList().size(), 2u) << "who has no place has an unknown one";
  changeThousandTeamPos(WireId(2), 0);
  // Hero 2 joins hero 1 at place 0, which means unplaced.
  EXPECT_EQ(getThousandUnPosHeroList().size(), 2u);
}

}  // namespace
}  // namespace client
