#include <cmath>

#include "client/events/FusionRequests.h"
#include "client/events/StoneShopRequests.h"
#include "client/store/PlayerState.h"
#include "tests/net/ServerTest.h"

namespace testserver {
namespace {

using client::ItemType;

// What a hundred ingots bring at a step.
struct Worth {
  double gems = 0;  // in those of the first level
  double pills = 0;
};

class GemRulesTest : public OnePlayer {
 protected:
  client::Prayed prayWithOnlyThatStepOpen(int step) {
    const Json open = Json::array({{{"g", step}}});
    readSent({{"gemAltar", {{"altar", {{"os", open}}}}}}, player.parts);
    player.user.gold = 1000;
    return client::readRecord<client::Prayed>(ask("Gem.open", {{"groups", step}}));
  }
  Worth worthOf(int step) {
    constexpr int prayers = 2000;
    Worth sum;
    for (int i = 0; i < prayers; ++i) {
      const auto* gem = client::DataManager::getStoneById(prayWithOnlyThatStepOpen(step).gem);
      sum.gems += std::pow(4, gem->level - 1);
      sum.pills += gem->sellPrice;
    }
    const double spent = prayers * (1000.0 - player.user.gold) / 100;
    return {sum.gems / spent, sum.pills / spent};
  }
};

TEST_F(GemRulesTest, DearerStepsAreWorthTheirPriceButNoneByFar) {
  const Worth first = worthOf(1);
  Worth before = first;
  for (int step = 2; step <= 5; ++step) {
    const Worth now = worthOf(step);
    EXPECT_GT(now.gems, before.gems) << step;
    EXPECT_GT(now.pills, before.pills) << step;
    EXPECT_LT(now.gems, 10 * first.gems) << step;
    EXPECT_LT(now.pills, 10 * first.pills) << step;
    before = now;
  }
}

// As often as the screen says. A failure takes one gem, and none from whom charms guard; these are
// used up either way, but only when there are enough.
TEST_F(GemRulesTest, FusionsKeepWhatTheScreenPromises) {
  constexpr int charm = client::KnownItem::protectCharm, fusions = 2000;
  for (const client::GemId gem : {client::GemId(11002), client::GemId(11025)}) {
    const auto& row = *client::DataManager::getStoneById(gem);
    for (const int charms : {0, row.protectNum - 1, row.protectNum}) {
      const bool guarded = charms == row.protectNum;
      int successes = 0;
      for (int i = 0; i < fusions; ++i) {
        player.gems = {{gem, 4}};
        std::erase_if(player.tools, [](const auto& tool) { return tool.id == charm; });
        if (charms) player.tools.push_back({ItemType::material, charm, charms});
        const bool succeeded =
            ask("Stone.upgradeStone", {{"sid", gem.value}, {"is", 0}, {"ispt", 1}})["sc"] == 1;
        successes += succeeded ? 1 : 0;
        ASSERT_EQ(player.count(ItemType::gem, gem.value), succeeded ? 0 : guarded ? 4 : 3);
        ASSERT_EQ(player.count(ItemType::gem, row.upgradeId.value), succeeded ? 1 : 0);
        ASSERT_EQ(player.count(ItemType::material, charm), guarded ? 0 : charms);
      }
      EXPECT_NEAR(successes, fusions * row.succeedMax / 10000.0, fusions * 0.05) << gem.value;
    }
  }
}

TEST_F(GemRulesTest, OneBadEntryRefusesTheWholeSale) {
  const client::GemId gem(11003);
  player.gems = {{gem, 5}};
  const std::int64_t pills = player.user.goldenPills;
  for (const char* bad : {"11003:4", "11003:-1", "11003", "11003:", ":1", "11003:1x", "99999:1",
                          "11003:4294967297", ""}) {
    ask("Stone.sellStone", {{"ids", {"11003:2", bad}}});
    EXPECT_NE(code, 1000) << bad;
    EXPECT_EQ(player.count(ItemType::gem, gem.value), 5) << bad;
    EXPECT_EQ(player.user.goldenPills, pills) << bad;
  }
  const int price = client::DataManager::getStoneById(gem)->sellPrice;
  EXPECT_EQ(ask("Stone.sellStone", {{"ids", {"11003:5", "11002:0"}}})["v"], 5 * price);
  EXPECT_EQ(player.user.goldenPills, pills + 5 * price);
  EXPECT_EQ(player.count(ItemType::gem, gem.value), 0);
}

}  // namespace
}  // namespace testserver
