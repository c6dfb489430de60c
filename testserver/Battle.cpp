#include "testserver/Battle.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <optional>

#include "client/tables/StaticData.h"
#include "engine/base/Text.h"

namespace testserver {
namespace {

constexpr int mostRounds = 20;
constexpr double fullRage = 100;
constexpr double ragePerTurn = 34;
constexpr double strengthPerLevel = .05;
constexpr double force = 1.6;  // of every blow; with more, fights are shorter

// How the client reads a change of state or health.
enum Rounds { removed = 0, added = 100, once = -1 };
constexpr int beforeRound = 1;

int whole(double value) { return static_cast<int>(std::lround(value)); }

// A warrior in the middle of a fight.
struct Fighter {
  struct State {
    const StateRule* rule = nullptr;
    int skillEffectId = 0;
    int turns = 0;        // that the one who has it still takes with it
    double strength = 0;  // the attack of who caused it
    const Fighter* cause = nullptr;
    bool over = false;  // it goes when the next round begins
  };

  Warrior warrior;
  std::string position;
  double hp = 0;
  double rage = 0;
  double shield = 0;
  int kills = 0;
  int friendsLost = 0;
  int round = 1;
  bool kept = false;  // from death, once a fight
  std::vector<const SkillRule*> talents;
  std::vector<const Numbers*> bonds;
  Numbers lent;  // by the talents of friends
  std::vector<State> states;

  bool alive() const { return hp > 0; }
  bool isFoe(const Fighter& other) const { return position[0] != other.position[0]; }
  bool isLow() const { return hp < .3 * warrior.life; }

  // How often a talent counts now.
  int times(std::string_view when) const {
    if (when == "always") return 1;
    if (when == "start") return round == 1;
    if (when == "turn") return round - 1;
    if (when == "late") return round > 3;
    if (when == "low") return isLow();
    if (when == "full") return rage >= fullRage;
    if (when == "kill") return kills;
    if (when == "fall") return friendsLost;
    return 0;
  }
  int sum(std::string_view name) const {
    int all = lent[name];
    for (const SkillRule* talent : talents) all += talent->gives[name] * times(talent->when);
    for (const Numbers* bond : bonds) all += (*bond)[name];
    for (const State& state : states)
      if (!state.over) all += state.rule->gives[name];
    return all;
  }
  // What a talent gives at a moment of its own, such as being hurt.
  int sumWhen(std::string_view when, std::string_view name) const {
    int all = 0;
    for (const SkillRule* talent : talents)
      if (talent->when == when) all += talent->gives[name];
    return all;
  }
  double with(double value, std::string_view name) const {
    return value * std::max(.1, 1 + sum(name) / 100.);
  }
  double attack() const { return with(warrior.attack, "attack"); }
  double defence() const { return with(warrior.defence, "defence"); }
};

// One act of the report while it happens.
struct Act {
  Json targets = Json::array();
  Json changes = Json::array();
  Json rage = Json::object();

  void change(const Fighter& on, double amount, int skillEffectId, int rounds, int status = 0) {
    Json entry = {on.position, whole(amount), skillEffectId, rounds, whole(on.hp), int(!status)};
    if (status) entry.push_back(status);
    changes.push_back(entry);
  }
  Json written(const Json& attacker) const { return {attacker, targets, changes, rage}; }
};

class Battle {
 public:
  Battle(BattleRules& rules, engine::Random& random, const std::vector<Warrior>& attackers,
         const std::vector<Warrior>& defenders)
      : rules_(rules), random_(random) {
    for (const StateRule& state : rules.states.rows())
      if (state.gives["heal"]) rest_ = state.effectId;
    for (const Warrior& warrior : attackers) join(warrior, 'a');
    for (const Warrior& warrior : defenders) join(warrior, 'd');
    for (const auto& fighter : fighters_) prepare(*fighter);
    for (const auto& fighter : fighters_) {
      fighter->warrior.life = fighter->hp =
          std::round(fighter->with(fighter->warrior.life, "life"));
      fighter->rage = std::clamp(fighter->warrior.rage + fighter->sum("rage"), 0., fullRage);
    }
    // By places, attackers first.
    std::ranges::stable_sort(fighters_, {}, [](const auto& one) { return one->warrior.place; });
    report_ = {
        {"ahl", described('a')}, {"dhl", described('d')}, {"msl", combos_}, {"atl", Json::array()}};
  }

  Outcome run() {
    int round = 0;
    while (bothStand() && ++round <= mostRounds) {
      beginRound(round);
      for (const auto& fighter : fighters_)
        if (fighter->alive() && bothStand()) turn(*fighter);
    }
    using client::FightOutcome;
    const FightOutcome result = bothStand()   ? FightOutcome::draw
                                : stands('a') ? FightOutcome::attackerWon
                                              : FightOutcome::defenderWon;
    return {result, std::min(round, mostRounds), std::move(report_)};
  }

 private:
  using Fighters = std::vector<Fighter*>;

  void join(const Warrior& warrior, char side) {
    auto fighter = std::make_unique<Fighter>();
    fighter->warrior = warrior;
    fighter->hp = warrior.life;
    fighter->position = side + std::to_string(warrior.place);
    const auto& row = *warrior.row;
    for (const client::SkillId talent : {row.skill1, row.skill2, row.skill3, row.skill4})
      if (const SkillRule* rule = rules_.skills.find(talent)) fighter->talents.push_back(rule);
    fighters_.push_back(std::move(fighter));
  }

  // Relations with those who came along, and what friends lend.
  void prepare(Fighter& fighter) {
    const auto present = [&](client::CharacterId hero) -> const Fighter* {
      for (const Fighter* one : all(fighter.position[0]))
        if (one->warrior.row->heroId == hero) return one;
      return nullptr;
    };
    for (const auto* relation :
         client::StaticDataManager::getHeroCombinationSkillList(fighter.warrior.row->heroId)) {
      const BondRule* bond = rules_.bonds.find(relation->skillId);
      Json partners = Json::array();
      for (const client::CharacterId hero : relation->needed())
        if (const Fighter* partner = present(hero)) partners.push_back(partner->position);
      if (!bond || partners.empty() || partners.size() < relation->needed().size()) continue;
      fighter.bonds.push_back(&bond->gives);
      combos_.push_back({{fighter.position, relation->skillId}, partners, Json::array()});
    }
    for (const SkillRule* talent : fighter.talents)
      for (const auto& [name, value] : talent->gives.byName)
        if (name.starts_with("all") && talent->when != "fall")
          for (Fighter* friendly : all(fighter.position[0]))
            friendly->lent.byName[name.substr(3)] += value;
  }

  Fighters all(char side) const {
    Fighters found;
    for (const auto& fighter : fighters_)
      if (fighter->position[0] == side && fighter->alive()) found.push_back(fighter.get());
    return found;
  }
  bool stands(char side) const { return !all(side).empty(); }
  bool bothStand() const { return stands('a') && stands('d'); }
  bool happens(double perCent) { return random_.real(0, 100) < perCent; }

  Json described(char side) const {
    Json list = Json::array();
    for (const Fighter* one : all(side)) {
      const Warrior& who = one->warrior;
      list.push_back({who.row->systemHeroId.value, who.name, who.level, who.row->imgId,
                      whole(who.life), whole(who.life), whole(one->hp), whole(one->rage),
                      who.row->plan.value, one->position, who.row->career, who.monsterType,
                      who.row->heroStar});
    }
    return list;
  }

  void beginRound(int round) {
    Act act;
    for (const auto& fighter : fighters_) {
      fighter->round = round;
      for (const Fighter::State& state : fighter->states) {
        if (state.over) {
          act.change(*fighter, 0, state.skillEffectId, removed, beforeRound);
          if (state.rule->gives["shield"]) fighter->shield = 0;
        } else if (const int loss = state.rule->gives["loss"]; loss && fighter->alive()) {
          const double lost = state.strength * loss / 100;
          hurt(*fighter, lost);
          act.change(*fighter, -lost, state.rule->effectId, once);
        } else if (const int heal = state.rule->gives["heal"]; heal && fighter->alive()) {
          this->heal(act, *fighter, state.strength * heal / 100, state.rule->effectId);
        }
      }
      std::erase_if(fighter->states, [](const Fighter::State& state) { return state.over; });
      heal(act, *fighter, fighter->warrior.life * fighter->sumWhen("turn", "life") / 100, rest_);
    }
    report_["atl"].push_back(act.written({0, 0, 0}));
  }

  void turn(Fighter& one) {
    for (Fighter::State& state : one.states) --state.turns;
    if (one.sum("stun") > 0) {
      Act act;
      act.targets.push_back({"0", 0, 0, 0});
      report_["atl"].push_back(act.written({one.position, whole(one.hp), 0}));
    } else {
      const bool great = one.rage >= fullRage && one.sum("silence") == 0;
      use(one, great ? one.warrior.row->plan : one.warrior.row->normalPlan, great);
      if (!great && one.alive() && bothStand() && happens(one.sumWhen("hit", "again")))
        use(one, one.warrior.row->normalPlan, false);
    }
    for (Fighter::State& state : one.states) state.over = state.over || state.turns <= 0;
  }

  void use(Fighter& one, client::SkillId skill, bool great) {
    static const SkillRule plain{.onFoes = true, .target = "one", .power = 100};
    const SkillRule* known = rules_.skills.find(skill);
    const SkillRule& rule = known ? *known : plain;
    const int change = 100 * skill.value;
    Act act;
    const Fighters targets = aim(one, rule);
    for (Fighter* target : targets) {
      if (rule.onFoes) {
        strike(act, one, *target, rule.power * (great ? one.with(1, "skill") : 1), change);
      } else {
        act.targets.push_back({target->position, 1, 1, 0});
        const double healed = one.attack() * one.with(1, "heal") * rule.power / 100;
        heal(act, *target, healed, change);
        if (target != &one) heal(act, one, healed * one.sumWhen("heal", "selfheal") / 100, change);
      }
    }
    one.rage = great ? 0 : std::min(fullRage, one.rage + ragePerTurn + one.sumWhen("hit", "rage"));
    for (const SkillRule::Sets& sets : rule.sets)
      for (Fighter* target : meant(one, sets.whom, targets)) cause(act, one, *target, sets);
    for (const auto& fighter : fighters_) act.rage[fighter->position] = whole(fighter->rage);
    report_["atl"].push_back(act.written({one.position, whole(one.hp), skill.value}));
  }

  // Those in front are met first, and of them who stands opposite.
  Fighters aim(Fighter& one, const SkillRule& rule) {
    const char foes = one.position[0] == 'a' ? 'd' : 'a';
    Fighters there = all(rule.onFoes ? foes : one.position[0]);
    if (rule.target == "self") return {&one};
    if (rule.target == "all") return there;
    if (rule.target == "lowest") return lowest(there);
    const auto row = [](const Fighter* fighter) { return (fighter->warrior.place - 1) / 3; };
    const auto column = [](const Fighter* fighter) { return (fighter->warrior.place - 1) % 3; };
    const Fighter* first = *std::ranges::min_element(there, {}, [&](const Fighter* fighter) {
      return 10 * row(fighter) + std::abs(column(fighter) - column(&one));
    });
    for (const Fighter::State& state : one.states)
      if (state.rule->gives["taunt"] && state.cause->alive() && rule.onFoes) first = state.cause;
    std::erase_if(there, [&](const Fighter* fighter) {
      if (rule.target == "row") return row(fighter) != row(first);
      if (rule.target == "column") return column(fighter) != column(first);
      return fighter != first;
    });
    return there;
  }
  static Fighters lowest(const Fighters& there) {
    const auto found = std::ranges::min_element(
        there, {}, [](const Fighter* fighter) { return fighter->hp / fighter->warrior.life; });
    return found == there.end() ? Fighters() : Fighters{*found};
  }
  Fighters meant(Fighter& one, std::string_view whom, const Fighters& targets) const {
    if (whom == "self") return {&one};
    if (whom == "own") return all(one.position[0]);
    if (whom == "ownlowest") return lowest(all(one.position[0]));
    if (whom == "foes") return all(one.position[0] == 'a' ? 'd' : 'a');
    return targets;
  }

  void strike(Act& act, Fighter& one, Fighter& target, double power, int change) {
    const auto& mine = *one.warrior.row;
    const auto& other = *target.warrior.row;
    const double dodges = (other.dodge - mine.hit / 2.) / 10 + target.sum("dodge") - one.sum("hit");
    if (happens(std::clamp(dodges, 2., 60.))) {
      act.targets.push_back({target.position, 0, 1, 0});
      return;
    }
    const double attack = one.attack();
    double damage = force * attack * attack / (attack + target.defence()) * power / 100;
    damage *= random_.real(.95, 1.05) * target.with(1, "taken");
    if (target.isLow()) damage *= 1 + one.sumWhen("hit", "attack") / 100.;
    int kind = 1;
    if (happens(mine.crit / 10. + one.sum("crit"))) {
      kind = 2;
      damage *= 1.5;
    } else if (happens(other.parry / 10. + target.sum("parry") - one.sum("break"))) {
      kind = 3;
      damage *= .5;
    }
    const double held = std::min(target.shield, damage);
    target.shield -= held;
    damage -= held;
    hurt(target, damage);
    act.change(target, -damage, change, once);
    if (!target.alive()) ++one.kills;

    double back = 0;
    if (kind == 3 && target.alive() && happens(target.sumWhen("hurt", "counter")))
      back = std::min(one.hp, .5 * target.attack());
    hurt(one, back);
    act.targets.push_back({target.position, 1, kind, whole(back)});
    if (const double reflected = damage * target.sum("reflect") / 100;
        reflected > 0 && one.alive()) {
      hurt(one, reflected);
      act.change(one, -reflected, change, once);
    }
  }

  void hurt(Fighter& one, double damage) {
    if (!one.alive() || damage <= 0) return;
    one.hp = std::max(0., std::round(one.hp - damage));  // the report knows whole numbers only
    if (!one.alive() && !one.kept && one.sum("keep") > 0) {
      one.kept = true;
      one.hp = 1;
    }
    if (!one.alive()) mourn(one);
  }
  void mourn(const Fighter& fallen) {
    for (Fighter* friendly : all(fallen.position[0])) ++friendly->friendsLost;
  }
  void heal(Act& act, Fighter& one, double amount, int change) {
    const double healed =
        std::min(one.warrior.life - one.hp, amount * std::max(0, 100 + one.sum("healed")) / 100);
    if (!one.alive() || healed < 1) return;
    one.hp = std::round(one.hp + healed);
    act.change(one, healed, change, once);
  }

  void cause(Act& act, Fighter& one, Fighter& target, const SkillRule::Sets& sets) {
    const StateRule* rule = rules_.states.find(sets.effectId);
    if (!rule || !target.alive() || !happens(sets.chance)) return;
    if (target.sum("immune" + std::to_string(sets.effectId)) > 0) return;
    if (sets.rounds > 0) {
      std::erase_if(target.states, [&](const auto& held) { return held.rule == rule; });
      target.states.push_back({rule, sets.skillEffectId, sets.rounds, one.attack(), &one});
      if (const int shield = rule->gives["shield"]) target.shield = one.attack() * shield / 100;
      act.change(target, 0, sets.skillEffectId, added);
      return;
    }
    if (const int now = rule->gives["now"]) {
      heal(act, target, one.attack() * now / 100, sets.skillEffectId);
      return;
    }
    target.rage = std::clamp(target.rage + rule->gives["rage"], 0., fullRage);
    act.change(target, 0, sets.skillEffectId, once);
    if (rule->gives["cure"])
      for (Fighter::State& state : target.states)
        if (!state.rule->good && !state.over) {
          state.over = true;
          break;
        }
  }

  BattleRules& rules_;
  engine::Random& random_;
  int rest_ = 0;  // how a report tells of those who recover between the rounds
  std::vector<std::unique_ptr<Fighter>> fighters_;
  Json combos_ = Json::array();
  Json report_;
};

}  // namespace

void readCell(std::string_view text, Numbers& numbers) {
  numbers.byName.clear();
  for (const std::string& entry : engine::text::split(text, ",")) {
    const auto parts = engine::text::split(entry, ":");
    if (parts.size() == 2)
      numbers.byName[parts[0]] = static_cast<int>(engine::text::whole(parts[1]).value_or(0));
  }
}

Warrior warriorOf(const client::StaticHeroRecord& row, int level, int place) {
  const double grown = 1 + strengthPerLevel * (level - 1);
  return {.row = &row,
          .name = row.heroName,
          .level = level,
          .place = place,
          .life = row.life * grown,
          .attack = row.physicalAttack * grown,
          .defence = row.physicalDefense * grown};
}

std::vector<Warrior> bandOf(BattleRules& rules, client::WaveId wave) {
  std::vector<Warrior> band;
  for (const BandRow* one : rules.bands.all(wave.value)) {
    const auto* row = client::StaticDataManager::getHeroBySystemHeroId(one->systemHeroId);
    if (!row) continue;
    Warrior warrior = warriorOf(*row, one->level, one->place);
    warrior.name = one->name;
    warrior.monsterType = one->monsterType;
    for (double* value : {&warrior.life, &warrior.attack, &warrior.defence})
      *value *= one->strength / 100.;
    band.push_back(std::move(warrior));
  }
  return band;
}

Outcome fight(BattleRules& rules, engine::Random& random, const std::vector<Warrior>& attackers,
              const std::vector<Warrior>& defenders) {
  return Battle(rules, random, attackers, defenders).run();
}

}  // namespace testserver
