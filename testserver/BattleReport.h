#pragma once

#include <set>
#include <string>
#include <utility>
#include <vector>

#include "client/tables/Ids.h"
#include "engine/base/Json.h"

namespace testserver {

using engine::Json;
struct Fighter;

// One act of a fight while it happens. Everything is noted in the order in which clients show it,
// with the life that is left by then.
class Act {
 public:
  enum class Blow { plain = 1, critical, blocked };
  struct Met {
    Fighter* who = nullptr;
    bool hit = true;
    Blow blow = Blow::plain;
    double counter = 0;  // life that it cost the attacker when he struck back
  };
  // When a state that is over goes from sight.
  enum class End { beforeRound = 1, afterAct = 5, afterDeath = 12 };

  explicit Act(bool opensRound = false) : opensRound_(opensRound) {}

  std::vector<Met> met;

  void life(const Fighter& of, double change, int skillEffectId);
  void says(const Fighter& who, int skillEffectId);
  // The words have a moment of their own, before the blow or after it.
  void saysInTime(const Fighter& who, int skillEffectId);
  void begins(const Fighter& on, int skillEffectId);
  void ends(const Fighter& on, int skillEffectId, End when);

 private:
  friend class BattleReport;
  void note(const Fighter& on, double change, int skillEffectId, int rounds, bool withTheBlow);

  bool opensRound_ = false;
  Json changes_ = Json::array();
};

// Writes a fight down as clients play it.
class BattleReport {
 public:
  void stands(const Fighter& fighter);
  void combines(const Fighter& starter, int skillId, const std::vector<const Fighter*>& partners);
  void opens(const Act& round) { write({0, 0, 0}, Json::array(), round); }
  void acts(const Fighter& attacker, client::SkillId skill, const Act& act,
            const std::vector<Fighter*>& all);
  void isStunned(const Fighter& attacker);

  Json take() { return std::move(report_); }

 private:
  void write(Json attacker, Json targets, const Act& act, Json rage = Json::object());

  Json report_{{"ahl", Json::array()},
               {"dhl", Json::array()},
               {"msl", Json::array()},
               {"atl", Json::array()}};
};

// What can be seen in a fight, by name: "dodge", "death at a round's start".
std::set<std::string> sightsOf(const Json& report);

}  // namespace testserver
