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
  int place = 1;  // 1 to 3 stand in front, 4 to 6 behind them
  int monsterType = 0;
  double life = 0;
  double attack = 0;
  double defence = 0;
  double rage = 0;  // with which he comes
};
// As strong as a hero of that row and level is without anything worn.
Warrior warriorOf(const client::StaticHeroRecord& row, int level, int place);
std::vector<Warrior> bandOf(BattleRules& rules, client::WaveId wave);

struct Outcome {
  client::FightOutcome result = client::FightOutcome::none;
  int rounds = 0;
  Json report;  // what the client plays
};

// Decides a fight. Both sides act in turn, one after the other by their places; who has collected
// enough rage uses his great skill. After twenty rounds it is a draw.
Outcome fight(BattleRules& rules, engine::Random& random, const std::vector<Warrior>& attackers,
              const std::vector<Warrior>& defenders);

}  // namespace testserver
