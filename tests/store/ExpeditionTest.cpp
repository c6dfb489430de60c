/*
 * Checks expedition heroes and reset times, which are saved first and then changed by updates.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class ExpeditionTest : public StoreTest {};

TEST_F(ExpeditionTest, ExpeditionHeroesKeepTheirWounds) {
  saveExpeditionHeroList(json(R"([{"uhid":1,"hp":5,"mhp":90,"pos":0},{"uhid":2,"pos":3}])"));
  // Position 0 takes hero 2 off the field, where hero 1 was not placed either.
  updateExpeditionHeroData(WireId(2), 0);
  EXPECT_TRUE(getExpeditionPosList().empty());
  // Hero 7 was not in the saved list and is ignored.
  updateExpeditionPosHero(json(R"([{"uhid":1,"hp":0,"mhp":90,"pos":1},{"uhid":7,"pos":2}])"));
  ASSERT_EQ(getExpeditionPosList().size(), 1u);
  EXPECT_EQ(getExpeditionPosList()[0]->life, 0);
  EXPECT_EQ(getUnExpeditionPosList().size(), 1u);
  saveExpeditionResetTimes(2);
  saveExpeditionResetTimes(Json());
  EXPECT_EQ(getExpeditionResetTimes(), 2);
}

}  // namespace
}  // namespace client
