#include "testserver/BattleFighter.h"

#include <algorithm>

namespace testserver {

Fighter::Fighter(const Warrior& who, char side, BattleRules& rules)
    : warrior(who), position(side + std::to_string(who.place)), life(who.life), hp(who.life) {
  for (const client::SkillId talent :
       {who.row->skill1, who.row->skill2, who.row->skill3, who.row->skill4})
    if (const SkillRule* rule = rules.skills.find(talent)) talents.push_back({rule});
}

int Fighter::times(std::string_view when) const {
  if (when == "always") return 1;
  if (when == "star") return warrior.stars;
  if (when == "start") return round == 1;
  if (when == "turn") return round - 1;
  if (when == "late") return round > 3;
  if (when == "low") return isLow();
  if (when == "full") return rage >= fullRage;
  if (when == "kill") return kills;
  if (when == "fall") return friendsLost;
  return 0;
}

int Fighter::sum(std::string_view name) const {
  int all = lent[name] + whim[name];
  for (const Talent& talent : talents) all += talent.rule->gives[name] * times(talent.rule->when);
  for (const State& state : states) all += state.rule->gives[name];
  if (suffers("unbound")) return all;
  const bool remembers = sumWhen("fall", "bond") > 0;
  for (const Bond& bond : bonds)
    if (remembers || std::ranges::all_of(bond.partners, &Fighter::alive))
      all += (*bond.gives)[name];
  return all;
}

int Fighter::sumWhen(std::string_view when, std::string_view name) const {
  int all = 0;
  for (const Talent& talent : talents)
    if (talent.rule->when == when) all += talent.rule->gives[name];
  return all;
}

bool Fighter::suffers(std::string_view name) const {
  return std::ranges::any_of(states,
                             [&](const State& state) { return state.rule->gives[name] != 0; });
}

double Fighter::with(double value, std::string_view name) const {
  return value * std::max(.1, 1 + sum(name) / 100.);
}

double Fighter::State::holdOff(double damage) {
  const double held = std::min(shield, damage);
  shield -= held;
  if (shield <= 0) turns = 0;
  return damage - held;
}

Fighter::State* Fighter::shield() {
  const auto found = std::ranges::find_if(states, [](const State& one) { return one.shield > 0; });
  return found == states.end() ? nullptr : &*found;
}

bool Fighter::survives() {
  for (State& state : states)
    if (state.turns > 0 && state.rule->gives["keep"]) {
      state.turns = 0;
      return true;
    }
  if (keptOnce || !sumWhen("low", "keep")) return false;
  return keptOnce = true;
}

void Fighter::excite(double gained) { rage = std::clamp(rage + gained, 0., fullRage); }

}  // namespace testserver
