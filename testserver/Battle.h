#pragma once

#include <string>
#include <vector>

#include "client/store/Fights.h"
#include "client/tables/HeroRows.h"
#include "engine/base/Random.h"
#include "testserver/BattleRules.h"

namespace testserver {

using engine::Json;

// One who goes into a fight: a hero of a player, or one of a wave.
struct Warrior {
  const client::StaticHeroRecord* row = nullptr;
  std::string name;
  int level = 1;
  int stars = 0;
  int place = 1;  // 1 to 3 stand in front, 4 to 6 behind them
  int monsterType = 0;
  double life = 0;   // in full
  double left = 1;   // the part of it that he has when he comes
  double rage = 50;  // at 100 he uses his great skill
  double attack = 0;
  double defence = 0;
  // In thousandths.
  int hit = 0, dodge = 0, crit = 0, toughness = 0, parry = 0, bogey = 0;
  std::vector<client::EquipFamilyId> wears;  // the kinds of his pieces, for his relations with them

  bool stands() const { return left > 0; }
};
// As strong as a hero of that row and level is without anything worn.
Warrior warriorOf(const client::StaticHeroRecord& row, int level, int place);
// As strong as his record says.
Warrior warriorOf(const client::HeroRecord& hero, int place);
std::vector<Warrior> bandOf(BattleRules& rules, client::WaveId wave);

struct Outcome {
  client::FightOutcome result = client::FightOutcome::none;
  int rounds = 0;
  Json report;  // what the client plays
  // As the fight has left them, by their places: those with nothing left have fallen.
  std::vector<Warrior> attackers, defenders;
};

// Decides a fight. Both sides act in turn, one after the other by their places; who has collected
// enough rage uses his great skill. After twenty rounds it is a draw.
Outcome fight(BattleRules& rules, engine::Random& random, const std::vector<Warrior>& attackers,
              const std::vector<Warrior>& defenders);

}  // namespace testserver
