#include <gtest/gtest.h>

#include "client/fight/FightReport.h"
#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/BattleSamples.h"

namespace client {

// Whatever the server decides can be read, and whatever else arrives does no harm.
TEST(AnyReportTest, ReportsOfAllFightsAreRead) {
  engine::Files files{shippedRoot()};
  files.addSearchPath(shippedRoot() / "res");
  StaticTables tables{files};
  engine::Random random{7};
  for (int times = 0; times < 300; ++times) {
    const auto outcome = testserver::anyFight(tables.more<testserver::BattleRules>(), random);
    EXPECT_TRUE(FightReport::parse(engine::json::write(outcome.report)));
    FightReport::parse(testserver::damaged(outcome.report, random));
  }
}

}  // namespace client
