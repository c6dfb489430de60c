#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/tables/Ids.h"
#include "client/tables/TableReader.h"

// What the game server alone knows about fights: how skills and states work, and who waits in each
// wave.
namespace testserver {

// Advantages by name, mostly in per cent: "attack:25,hit:-5".
struct Numbers {
  std::map<std::string, int, std::less<>> byName;

  int operator[](std::string_view name) const {
    const auto found = byName.find(name);
    return found == byName.end() ? 0 : found->second;
  }
};
void readCell(std::string_view text, Numbers& numbers);

struct SkillRule {
  // A state that the skill may cause.
  struct Sets {
    int effectId = 0;
    int skillEffectId = 0;
    std::string whom;
    int chance = 0;
    int rounds = 0;  // 0: it acts at once
  };

  client::SkillId skillId;
  bool onFoes = false;
  std::string target;
  int power = 0;  // per cent of the attack
  std::vector<Sets> sets;
  std::string when;  // of a talent
  Numbers gives;
  // When a talent says its name, as clients count the moments of an act.
  enum class Tells { never = 0, beforeAct = 3, afterAct = 5, afterDeath = 12, afterFriend = 13 };
  Tells tells = Tells::never;

  // By which a report tells of what it does: of the blow, or the talent's name.
  int skillEffectId() const { return 100 * skillId.value; }
};
template <class Visitor>
void columns(Visitor& cell, SkillRule::Sets& sets) {
  cell("effectId", sets.effectId);
  cell("skillEffectId", sets.skillEffectId);
  cell("whom", sets.whom);
  cell("chance", sets.chance);
  cell("rounds", sets.rounds);
}
template <class Visitor>
void columns(Visitor& cell, SkillRule& row) {
  cell("skillId", row.skillId);
  cell("onFoes", row.onFoes);
  cell("target", row.target);
  cell("power", row.power);
  cell("sets", row.sets);
  cell("when", row.when);
  cell("gives", row.gives);
  cell("tells", row.tells);
}
inline int keyOf(const SkillRule& row) { return row.skillId.value; }

struct StateRule {
  int effectId = 0;
  bool good = false;
  Numbers gives;
};
template <class Visitor>
void columns(Visitor& cell, StateRule& row) {
  cell("effectId", row.effectId);
  cell("good", row.good);
  cell("gives", row.gives);
}
inline int keyOf(const StateRule& row) { return row.effectId; }

// What an active relation gives.
struct BondRule {
  int skillId = 0;
  Numbers gives;
};
template <class Visitor>
void columns(Visitor& cell, BondRule& row) {
  cell("skillId", row.skillId);
  cell("gives", row.gives);
}
inline int keyOf(const BondRule& row) { return row.skillId; }

// One who waits in a wave.
struct BandRow {
  client::WaveId forcesId;
  int place = 0;
  client::HeroRowId systemHeroId;
  std::string name;
  int level = 0;
  int strength = 100;  // per cent
  int monsterType = 0;
};
template <class Visitor>
void columns(Visitor& cell, BandRow& row) {
  cell("forcesId", row.forcesId);
  cell("place", row.place);
  cell("systemHeroId", row.systemHeroId);
  cell("name", row.name);
  cell("level", row.level);
  cell("strength", row.strength);
  cell("monsterType", row.monsterType);
}
inline int keyOf(const BandRow& row) { return row.forcesId.value; }

struct BattleRules {
  explicit BattleRules(const engine::Files& all) : files(all) {}

  const engine::Files& files;

  client::Table<SkillRule> skills{files, "server_data/skills.json", "skillId"};
  client::Table<StateRule> states{files, "server_data/states.json", "effectId"};
  client::Table<BondRule> bonds{files, "server_data/bonds.json", "skillId"};
  client::Table<BandRow> bands{files, "server_data/bands.json", "forcesId"};
};

}  // namespace testserver
