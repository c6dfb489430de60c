#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "testserver/Battle.h"

namespace testserver {

constexpr double fullRage = 100;

// A warrior in the middle of a fight: what is left of him, what he knows, and what others did to
// him. All of it works by names ("attack", "dodge"), whose values `sum` puts together.
struct Fighter {
  struct Talent {
    const SkillRule* rule = nullptr;
    int told = 0;  // how much of it the report has told
  };
  // A relation counts while all who belong to it stand.
  struct Bond {
    const Numbers* gives = nullptr;
    std::vector<const Fighter*> partners;
  };
  struct State {
    const StateRule* rule = nullptr;
    int skillEffectId = 0;
    int turns = 0;        // that the one who has it still takes with it
    double strength = 0;  // the attack of who caused it
    const Fighter* cause = nullptr;
    double shield = 0;  // what it can still hold off

    double holdOff(double damage);  // gives what comes through
  };

  Fighter(const Warrior& warrior, char side, BattleRules& rules);

  Warrior warrior;
  std::string position;
  double life = 0;  // in full
  double hp = 0;
  double rage = 0;
  int round = 1;
  int kills = 0;
  int friendsLost = 0;
  bool keptOnce = false;  // from death, by a talent
  std::vector<Talent> talents;
  std::vector<Bond> bonds;
  Numbers lent;  // by the talents of friends
  Numbers whim;  // of this turn
  std::vector<State> states;

  char side() const { return position[0]; }
  int row() const { return (warrior.place - 1) / 3; }
  int column() const { return (warrior.place - 1) % 3; }
  bool alive() const { return hp > 0; }
  bool isLow() const { return hp < .3 * life; }

  // How often a talent counts now.
  int times(std::string_view when) const;
  int sum(std::string_view name) const;
  // What talents give at a moment of their own, such as being hurt.
  int sumWhen(std::string_view when, std::string_view name) const;
  // Whether a state does that to him.
  bool suffers(std::string_view name) const;

  double with(double value, std::string_view name) const;
  double attack() const { return with(warrior.attack, "attack"); }
  double defence() const { return with(warrior.defence, "defence"); }

  State* shield();
  // Whether something keeps him on his feet this time.
  bool survives();
  void excite(double rageGained);
};

}  // namespace testserver
