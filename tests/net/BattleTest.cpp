// Fights as the server decides them, and how they weigh up along the campaign.
#include "testserver/Battle.h"

#include <gtest/gtest.h>

#include "client/tables/StaticData.h"
#include "tests/Shipped.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::FightOutcome;

class BattleTest : public testing::Test {
 protected:
  BattleTest() { files.addSearchPath(shippedRoot() / "res"); }

  // What a player of that level leads, when his heroes have the quality of so many levels ago.
  std::vector<Warrior> team(int level, int behind) {
    std::vector<Warrior> heroes;
    for (const int person : {1020, 1050, 1030, 1070, 1090, 1010}) {
      if (static_cast<int>(heroes.size()) == data::getBattleNumByUserLevel(level)) break;
      client::HeroRowId row(person);
      for (const auto* next = data::getHeroUpgradesById(row);
           next && next->needLevel <= level - behind; next = data::getHeroUpgradesById(row))
        row = next->upgradeHeroId;
      heroes.push_back(
          warriorOf(*data::getHeroBySystemHeroId(row), level, static_cast<int>(heroes.size()) + 1));
    }
    return heroes;
  }
  double shareWon(const client::StaticForcesRecord& wave, int behind) {
    constexpr int times = 20;
    int won = 0;
    for (int i = 0; i < times; ++i)
      won +=
          fight(rules, random, team(wave.openLevel, behind), bandOf(rules, wave.forcesId)).result ==
          FightOutcome::attackerWon;
    return static_cast<double>(won) / times;
  }

  engine::Files files{"/nonexistent"};
  client::StaticTables tables{files};
  BattleRules rules{files};
  engine::Random random{1};
};

TEST_F(BattleTest, TheReportTellsWhoFell) {
  for (const client::WaveId wave :
       {client::WaveId(101), client::WaveId(150), client::WaveId(190)}) {
    const int level = data::getForcesById(wave)->openLevel;
    const auto outcome = fight(rules, random, team(level, 0), bandOf(rules, wave));
    const Json& report = outcome.report;
    std::map<std::string, int> health;
    for (const char* side : {"ahl", "dhl"})
      for (const Json& fighter : report[side]) {
        ASSERT_EQ(fighter.size(), 13u);
        health[fighter[9]] = fighter[6];
      }
    ASSERT_EQ(report["atl"][0][0][0], 0) << "it begins with a round";
    int rounds = 0;
    for (const Json& act : report["atl"]) {
      const bool opensRound = act[0][0] == 0;
      rounds += opensRound;
      if (!opensRound) EXPECT_GT(health[act[0][0]], 0) << "the fallen do nothing";
      for (const Json& change : act[2]) {
        EXPECT_TRUE(data::getSkillEffect(change[2])) << change;
        health[change[0]] = change[4];
      }
      if (!opensRound) health[act[0][0]] = act[0][1];
    }
    EXPECT_EQ(rounds, outcome.rounds);
    const auto stands = [&](char side) {
      return std::ranges::any_of(
          health, [&](const auto& one) { return one.first[0] == side && one.second > 0; });
    };
    EXPECT_EQ(stands('a'), outcome.result != FightOutcome::defenderWon);
    EXPECT_EQ(stands('d'), outcome.result != FightOutcome::attackerWon);
  }
}

// The first two chapters fall to anyone; the third one's master asks for advancement, and so on.
TEST_F(BattleTest, TheCampaignAsksForGrowth) {
  for (const int chapter : {1, 2})
    for (const auto* stage : data::getForcesGroupListBySceneId(client::ChapterId(chapter)))
      EXPECT_GE(shareWon(stage->last(), 5), .9) << stage->last().forcesName;
  for (const int master : {130, 150, 160, 170, 180, 190}) {
    const auto& wave = *data::getForcesById(client::WaveId(master));
    EXPECT_LE(shareWon(wave, 10), .3) << wave.forcesName << " waits for a better team";
  }
  for (const int master : {130, 150, 160}) {
    const auto& wave = *data::getForcesById(client::WaveId(master));
    EXPECT_GE(shareWon(wave, 0), .7) << wave.forcesName << " falls to those who have grown";
  }
}

}  // namespace
}  // namespace testserver
