// Fights as the server decides them, and how they weigh up along the campaign.
#include "testserver/Battle.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

#include "client/store/CampaignMaps.h"
#include "client/tables/FightData.h"
#include "client/tables/StaticData.h"
#include "tests/Shipped.h"
#include "testserver/BattleReport.h"
#include "testserver/BattleSamples.h"
#include "testserver/Makers.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::FightOutcome;

class BattleTest : public testing::Test {
 protected:
  BattleTest() { files.addSearchPath(shippedRoot() / "res"); }

  // What a player of that level leads, when all he has is as good as it was so many levels ago:
  // heroes in their qualities, with a piece in each place. They are people whom everybody has by
  // then, of two to four stars.
  std::vector<Warrior> team(int level, int behind) {
    const int then = std::max(1, level - behind);
    Player player{.created = true};
    player.user.heroBagLimit = player.user.equipBagLimit = 30;
    std::vector<Warrior> heroes;
    for (const int person : {1300, 1250, 1410, 1140, 1270, 1580}) {
      const int place = static_cast<int>(heroes.size()) + 1;
      if (place > data::getBattleNumByUserLevel(level)) break;
      client::HeroRecord& hero =
          player.give(makers::hero(makers::bestRow(client::CharacterId(person), then), level));
      for (const auto slot :
           {client::EquipSlot::weapon, client::EquipSlot::armour, client::EquipSlot::mount})
        if (const auto* piece = usualPiece(hero, slot, then))
          player.give(makers::piece(piece->equipId, then)).userHeroId = hero.userHeroId;
      heroes.push_back(warriorOf(rules::fillValues(player, hero), place));
    }
    return heroes;
  }
  // The best of those that drop on the way to that level.
  const client::StaticEquipmentRecord* usualPiece(const client::HeroRecord& hero,
                                                  client::EquipSlot slot, int level) {
    const client::StaticEquipmentRecord* best = nullptr;
    for (const auto& row : tables.equipment.rows())
      if (row.equipType == slot && row.equipColor == std::max(0, hero.row().color - 1) &&
          row.equipStar <= 1 + level / 12 &&
          (row.career == client::anyCareer || row.career == hero.row().career) &&
          (!best || row.equipStar > best->equipStar))
        best = &row;
    return best;
  }
  double shareWon(int level, client::WaveId wave, int behind) {
    constexpr int times = 20;
    int won = 0;
    for (int i = 0; i < times; ++i)
      won += fight(rules, random, team(level, behind), bandOf(rules, wave)).result ==
             FightOutcome::attackerWon;
    return static_cast<double>(won) / times;
  }
  double shareWon(const client::StaticForcesRecord& wave, int behind) {
    return shareWon(wave.openLevel, wave.forcesId, behind);
  }

  engine::Files files{"/nonexistent"};
  client::StaticTables tables{files};
  BattleRules rules{files};
  engine::Random random{1};
};

// Follows a report as clients do, and compares each value in it with those before.
class Reader {
 public:
  explicit Reader(const Json& report) {
    for (const char* side : {"ahl", "dhl"})
      for (const Json& fighter : report[side]) {
        EXPECT_EQ(fighter.size(), 13u);
        life_[fighter[9]] = fighter[6];
      }
    EXPECT_EQ(report["atl"][0][0][0], 0) << "it begins with a round";
    for (const Json& act : report["atl"]) read(act);
  }
  int rounds() const { return rounds_; }
  int life(const std::string& position) const { return life_.at(position); }

 private:
  void read(const Json& act) {
    const Json &attacker = act[0], &targets = act[1];
    const bool opensRound = attacker[0] == 0;
    rounds_ += opensRound;
    if (!opensRound) EXPECT_GT(life_[attacker[0]], 0) << "the fallen do nothing";
    for (const Json& target : targets)
      if (target[0] != "0") EXPECT_GT(life_[target[0]], 0) << "the fallen are left alone";
    for (const Json& change : act[2]) {
      EXPECT_TRUE(data::getSkillEffect(change[2])) << change;
      EXPECT_EQ(change[5], int(!opensRound && change[5] == 1)) << "a round has no blow";
      if (change[1] != 0) follow(change[0], change[1], change[4]);
    }
    if (opensRound) return;
    int countered = 0;
    for (const Json& target : targets) countered += target[3].get<int>();
    follow(attacker[0], -countered, attacker[1]);
  }
  // Blows may be larger than what was left, and somebody may be kept on his feet.
  void follow(const std::string& position, int change, int now) {
    int& life = life_[position];
    if (life + change > 0) EXPECT_NEAR(life + change, now, 1) << position;
    if (life + change <= 0) EXPECT_LE(now, 1) << position;
    life = now;
  }

  std::map<std::string, int> life_;
  int rounds_ = 0;
};

const std::set<std::string> everySight{"dodge",
                                       "critical blow",
                                       "block",
                                       "counter-attack",
                                       "stun",
                                       "relation",
                                       "wind-up",
                                       "great wind-up",
                                       "silent wind-up",
                                       "loss with the blow",
                                       "healing with the blow",
                                       "words with the blow",
                                       "death with the blow",
                                       "state begins with the blow",
                                       "state begins before a round",
                                       "state ends after an act",
                                       "state ends after a death",
                                       "loss before a round",
                                       "healing before a round",
                                       "death before a round",
                                       "words before an act",
                                       "words after an act",
                                       "words after a death",
                                       "words after a friend's death"};
void expectIn(const std::set<std::string>& seen, const std::set<std::string>& sights) {
  for (const std::string& sight : sights)
    EXPECT_TRUE(seen.contains(sight)) << "nobody sees: " << sight;
}

TEST_F(BattleTest, TheReportTellsWhatTheOutcomeSays) {
  std::set<std::string> seen;
  for (int times = 0; times < 2000; ++times) {
    const auto outcome = anyFight(rules, random);
    const Reader read(outcome.report);
    EXPECT_EQ(read.rounds(), outcome.rounds);
    std::map<char, int> standing;
    const auto compare = [&](char side, const std::vector<Warrior>& warriors) {
      for (const Warrior& one : warriors) {
        const std::string position = side + std::to_string(one.place);
        EXPECT_EQ(read.life(position) > 0, one.left > 0) << position;
        standing[side] += one.left > 0;
      }
    };
    compare('a', outcome.attackers);
    compare('d', outcome.defenders);
    EXPECT_EQ(outcome.result == FightOutcome::attackerWon, standing['a'] && !standing['d']);
    EXPECT_EQ(outcome.result == FightOutcome::defenderWon, standing['d'] && !standing['a']);
    seen.merge(sightsOf(outcome.report));
  }
  expectIn(seen, everySight);
  expectIn(seen, {"death by a counter-attack", "state ends before a round"});
}

TEST_F(BattleTest, TheShippedSampleShowsWhatFightsAreMadeOf) {
  const auto sample = engine::json::parse(data::getTestFightReport().value());
  expectIn(sightsOf(*sample), everySight);
}

// What covers a side, a row or a column always plays over the foes.
TEST_F(BattleTest, SkillsAreSeenWhereTheyStrike) {
  using client::EffectProp;
  for (const SkillRule& rule : rules.skills.rows()) {
    const auto* steps = client::SkillLinkTable::getLinkSkill(rule.skillId);
    if (!steps) continue;
    const auto& hits = client::SkillTable::getSkill(rule.skillId)->injureTimepoint;
    for (const auto& step : *steps) {
      if (!rule.onFoes)
        EXPECT_TRUE(step.prop == EffectProp::single || step.prop == EffectProp::self)
            << rule.skillId.value;
      if (step.prop != EffectProp::directed) continue;
      EXPECT_FALSE(step.point && step.from_def->x) << "the arrow flies with its feathers first";
      EXPECT_TRUE(std::ranges::any_of(hits,
                                      [&](const auto& hit) {
                                        return std::abs(step.effect.delay + step.effect.duration -
                                                        hit.time) < .01;
                                      }))
          << rule.skillId.value << " flies past its hit";
    }
  }
}

// Wounds and rage come along, and who has nothing left stays away.
TEST_F(BattleTest, WhatIsLeftGoesIntoTheNextFight) {
  auto heroes = team(40, 0);
  heroes[0].left = 0;
  heroes[1].left = .25;
  heroes[1].rage = 60;
  const auto outcome = fight(rules, random, heroes, bandOf(rules, client::WaveId(101)));
  const Json& standing = outcome.report["ahl"];
  ASSERT_EQ(standing.size(), heroes.size() - 1);
  EXPECT_EQ(standing[0][9], "a2");
  EXPECT_NEAR(standing[0][6].get<double>() / standing[0][5].get<double>(), .25, .01);
  EXPECT_GE(standing[0][7], 60);
  EXPECT_EQ(outcome.attackers.size(), heroes.size() - 1);
  EXPECT_LE(outcome.attackers[0].left, .3) << "nobody heals him by the way";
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

// Whoever may enter a dungeon wins there; its hardest stages wait for a better team.
TEST_F(BattleTest, DungeonsAreWorthTheirVisit) {
  const auto share = [this](int dungeon, int difficulty, int stage, int behind) {
    const auto* row = client::DataManager::getResourceDifPassInfo(dungeon, difficulty, stage);
    return shareWon(row->power, client::WaveId(row->forceId), behind);
  };
  for (const int dungeon : {1, 2, 3}) {
    for (const int difficulty : {1, 2, 3, 4})
      EXPECT_GE(share(dungeon, difficulty, 1, 5), .8) << dungeon << " at " << difficulty;
    EXPECT_GE(share(dungeon, 1, 5, 3), .7) << dungeon;
    EXPECT_LE(share(dungeon, 4, 5, 10), .3) << dungeon;
  }
}

}  // namespace
}  // namespace testserver
