// Fights as the server decides them, and how they weigh up along the campaign.
#include "testserver/Battle.h"

#include <gtest/gtest.h>

#include "client/tables/StaticData.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;

class BattleTest : public testing::Test {
 protected:
  BattleTest() { files.addSearchPath(std::string(SHIPPED_ROOT) + "/res"); }

  engine::Files files{"/nonexistent"};
  client::StaticTables tables{files};
  BattleRules rules{files};
  engine::Random random{1};
};

TEST_F(BattleTest, Probe) {
  // A player of that level: as many heroes as may fight, in the quality that is usual there.
  const auto team = [&](int level, int behind) {
    std::vector<Warrior> heroes;
    const int people[] = {1020, 1050, 1030, 1070, 1090, 1010};
    for (int i = 0; i < data::getBattleNumByUserLevel(level); ++i) {
      int quality = 0;
      while (quality < 9 && data::getHeroUpgradesById(client::HeroRowId(people[i] + quality)) && data::getHeroUpgradesById(client::HeroRowId(people[i] + quality))->needLevel <= level - behind) ++quality;
      heroes.push_back(warriorOf(*data::getHeroBySystemHeroId(client::HeroRowId(people[i] + quality)), level, i + 1));
    }
    return heroes;
  };
  for (const auto type : {client::SceneType::normal, client::SceneType::elite})
  for (const auto* scene : data::getSceneList(type)) {
    auto stages = data::getForcesGroupListBySceneId(scene->sceneId);
    std::reverse(stages.begin(), stages.end());
    std::printf("%s\n", scene->sceneName.c_str());
    for (const auto* stage : stages) {
      std::printf("  %2d %-14s", stage->last().openLevel, stage->last().forcesName.c_str());
      for (int behind : {0, 5, 10}) {
        double won = 0, rounds = 0;
        for (int i = 0; i < 40; ++i) {
          bool wins = true;
          for (const auto& [order, wave] : stage->forces) {
            const auto outcome = fight(rules, random, team(stage->last().openLevel, behind), bandOf(rules, wave->forcesId));
            wins = wins && outcome.result == client::FightOutcome::attackerWon;
            rounds += outcome.rounds;
          }
          won += wins;
        }
        std::printf("  %3.0f%% %4.1f", won * 100 / 40, rounds / 40 / double(stage->forces.size()));
      }
      std::printf("\n");
    }
  }
}

}  // namespace
}  // namespace testserver
