#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "client/tables/FightRows.h"
#include "client/tables/HeroRows.h"

// A fight that the server has decided, as the client plays it. All look-ups happen when the report
// is read; what plays it finds records at hand.
namespace client {

// A place on the field: "a1" to "d6". 1 to 3 stand in front, k + 3 behind k.
struct Position {
  bool defends = false;
  int slot = 0;  // 0: none

  explicit operator bool() const { return slot != 0; }
  bool inFront() const { return slot <= 3; }
  auto operator<=>(const Position&) const = default;
  static Position read(std::string_view text);
};

// When a change shows. The tables may name other moments, at which nothing does.
enum class FightTrigger : int {
  beforeRound = 2,
  beforeAct = 3,
  afterAct = 5,
  afterDead1 = 12,
  afterDead2 = 13,
  atkProgress = 999,  // at the hits
};

struct ReportFighterRecord {
  Position pos;
  const StaticHeroRecord* hero = nullptr;
  std::string name;
  double maxHp = 1, hp = 1;
  double morale = 0;  // in per cent
  int npcStar = 0;
};

// A change that a skill makes to one fighter: of his health, or of a state that he is in.
struct FightBuffRecord {
  enum class Kind { remove, add, once, lasting };
  enum class Mood { neither, good, bad };

  Position pos;
  FightTrigger trigger = FightTrigger::atkProgress;
  Kind kind = Kind::lasting;
  Mood mood = Mood::neither;
  double change = 0;
  double hpAfter = 0;
  const StaticSkillEffectRecord* row = nullptr;
  std::vector<double> hits;  // seconds from the start of its group

  bool changesHealth() const;
};

struct FightTargetRecord {
  enum class Kind { normal = 1, critical = 2, blocked = 3 };

  Position pos;
  bool hit = false;
  Kind kind = Kind::normal;
  double counter = 0;  // what striking back takes from the attacker
};

struct FightActRecord {
  Position attacker;  // none: the act opens a round
  bool stunned = false;
  double attackerHp = 0;  // after the counter-attacks
  SkillId skill;
  const StaticSkillTimingRecord* timing = nullptr;  // always there
  const std::vector<StaticSkillLinkRecord>* effects = nullptr;
  std::vector<FightTargetRecord> targets;
  std::vector<FightBuffRecord> buffs;
  std::map<Position, double> morale;  // after the act

  bool opensRound() const { return !attacker; }
  bool isNormalAttack() const { return skill.value >= 10000 && skill.value < 20000; }
};

// What several heroes can do together. It works from the start and is not shown.
struct ComboSkillRecord {
  Position starter;
  int skillId = 0;
  std::string name;
  std::vector<Position> partners;
  std::vector<FightBuffRecord> buffs;
};

struct FightReport {
  std::vector<ReportFighterRecord> fighters;  // the attackers first, each side by its places
  std::vector<ComboSkillRecord> combos;
  std::vector<FightActRecord> acts;

  // Leaves out what makes no sense; null when nothing is left to play.
  static std::shared_ptr<const FightReport> parse(std::string_view text);
};

}  // namespace client
