#include "testserver/Battle.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>

#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "testserver/BattleFighter.h"
#include "testserver/BattleReport.h"

namespace testserver {
namespace {

constexpr int mostRounds = 20;
constexpr double ragePerTurn = 50;
constexpr double strengthPerLevel = .05;
constexpr double force = 3;  // of every blow; with more, fights are shorter
constexpr double criticalForce = 1.5, blockedForce = .5, counterForce = .6;

class Battle {
 public:
  Battle(BattleRules& rules, engine::Random& random, const std::vector<Warrior>& attackers,
         const std::vector<Warrior>& defenders)
      : rules_(rules), random_(random) {
    for (const StateRule& state : rules.states.rows())
      if (state.gives["heal"]) rest_ = state.effectId;
    for (const Warrior& warrior : attackers) join(warrior, 'a');
    for (const Warrior& warrior : defenders) join(warrior, 'd');
    for (Fighter* fighter : fighters_) prepare(*fighter);
    for (Fighter* fighter : fighters_) {
      fighter->life = std::round(fighter->with(fighter->warrior.life, "life"));
      fighter->hp = std::max(1., std::round(fighter->life * fighter->warrior.left));
      fighter->rage = fighter->warrior.rage;
      fighter->excite(fighter->sum("rage"));
      report_.stands(*fighter);
    }
    // Attackers first.
    std::ranges::stable_sort(fighters_, {}, [](const Fighter* one) { return one->warrior.place; });
  }

  Outcome run() {
    int round = 0;
    while (bothStand() && ++round <= mostRounds) {
      begin(round);
      for (Fighter* fighter : fighters_)
        if (fighter->alive() && bothStand()) turn(*fighter);
    }
    using client::FightOutcome;
    const bool won = stands('a') && !stands('d'), lost = stands('d') && !stands('a');
    return {.result = won    ? FightOutcome::attackerWon
                      : lost ? FightOutcome::defenderWon
                             : FightOutcome::draw,
            .rounds = std::min(round, mostRounds),
            .report = report_.take(),
            .attackers = left('a'),
            .defenders = left('d')};
  }

 private:
  using Fighters = std::vector<Fighter*>;

  // --- Before it begins

  void join(const Warrior& warrior, char side) {
    if (!warrior.stands()) return;
    everybody_.push_back(std::make_unique<Fighter>(warrior, side, rules_));
    fighters_.push_back(everybody_.back().get());
  }

  // Relations with those who came along, and what friends lend.
  void prepare(Fighter& fighter) {
    const Fighters friends = all(fighter.side());
    for (const auto* relation :
         client::StaticDataManager::getHeroCombinationSkillList(fighter.warrior.row->heroId)) {
      const BondRule* bond = rules_.bonds.find(relation->skillId);
      std::vector<const Fighter*> partners;
      for (const client::CharacterId hero : relation->needed())
        for (const Fighter* one : friends)
          if (one->warrior.row->heroId == hero) partners.push_back(one);
      const bool complete = relation->equipId
                                ? std::ranges::count(fighter.warrior.wears, relation->equipId) > 0
                                : partners.size() == relation->needed().size();
      if (!bond || !complete) continue;
      fighter.bonds.push_back({&bond->gives, partners});
      if (!partners.empty()) report_.combines(fighter, relation->skillId, partners);
    }
    for (const Fighter::Talent& talent : fighter.talents)
      for (const auto& [name, value] : talent.rule->gives.byName)
        if (name.starts_with("all") && talent.rule->when != "fall")
          for (Fighter* friendly : friends) friendly->lent.byName[name.substr(3)] += value;
  }

  // --- Who is there

  Fighters all(char side) const {
    Fighters found;
    for (Fighter* fighter : fighters_)
      if (fighter->side() == side && fighter->alive()) found.push_back(fighter);
    return found;
  }
  Fighters friendsOf(const Fighter& one) const { return all(one.side()); }
  Fighters foesOf(const Fighter& one) const { return all(one.side() == 'a' ? 'd' : 'a'); }
  bool stands(char side) const { return !all(side).empty(); }
  bool bothStand() const { return stands('a') && stands('d'); }
  bool happens(double perCent) { return random_.real(0, 100) < perCent; }

  std::vector<Warrior> left(char side) const {
    std::vector<Warrior> warriors;
    for (const Fighter* fighter : fighters_) {
      if (fighter->side() != side) continue;
      warriors.push_back(fighter->warrior);
      warriors.back().left = fighter->hp / fighter->life;
      warriors.back().rage = fighter->rage;
    }
    return warriors;
  }

  static Fighter* weakest(const Fighters& there) {
    return *std::ranges::min_element(there, {},
                                     [](const Fighter* one) { return one->hp / one->life; });
  }
  // Of those in front who stands opposite; or of those behind them.
  static Fighter* nearest(const Fighters& there, const Fighter& one, bool behind) {
    return *std::ranges::min_element(there, {}, [&](const Fighter* other) {
      return 10 * (behind ? 1 - other->row() : other->row()) +
             std::abs(other->column() - one.column());
    });
  }

  Fighters aim(Fighter& one, const SkillRule& rule) const {
    Fighters there = rule.onFoes ? foesOf(one) : friendsOf(one);
    if (rule.target == "self") return {&one};
    if (rule.target == "all") return there;
    const Fighter* first =
        rule.target == "lowest" ? weakest(there) : nearest(there, one, rule.target == "rear");
    for (const Fighter::State& state : one.states)
      if (rule.onFoes && state.rule->gives["taunt"] && state.cause->alive()) first = state.cause;
    std::erase_if(there, [&](const Fighter* other) {
      if (rule.target == "row") return other->row() != first->row();
      if (rule.target == "column") return other->column() != first->column();
      return other != first;
    });
    return there;
  }
  Fighters meant(Fighter& one, std::string_view whom, const Fighters& targets) const {
    if (whom == "self") return {&one};
    if (whom == "own") return friendsOf(one);
    if (whom == "ownlowest") return {weakest(friendsOf(one))};
    if (whom == "foes") return foesOf(one);
    return targets;
  }

  // --- Rounds and turns

  void begin(int round) {
    Act act(true);
    retire(act, Act::End::beforeRound);
    for (Fighter* one : fighters_) {
      one->round = round;
      if (one->alive() && round == 1) seize(act, *one, "start", {});
      for (const Fighter::State& state : one->states) {
        if (!one->alive()) break;
        if (const int loss = state.rule->gives["loss"])
          wound(act, *one, state.strength * loss / 100, state.rule->effectId);
        if (const int heal = state.rule->gives["heal"])
          treat(act, *one, state.strength * heal / 100, state.rule->effectId);
      }
      if (round > 1) treat(act, *one, one->life * one->sumWhen("turn", "life") / 100, rest_);
    }
    report_.opens(act);
  }

  void turn(Fighter& one) {
    for (Fighter::State& state : one.states) --state.turns;
    if (one.suffers("stun")) return report_.isStunned(one);
    one.whim.byName.clear();
    if (const int more = one.sumWhen("turn", "random")) {
      constexpr std::array anything{"attack", "defence", "crit", "dodge", "parry"};
      one.whim.byName[anything.at(static_cast<std::size_t>(random_.whole(0, 4)))] = more;
    }
    const bool great = one.rage >= fullRage && !one.suffers("silence");
    if (great) return use(one, one.warrior.row->plan, great);
    use(one, one.warrior.row->normalPlan, great);
    for (const Fighter::Talent& talent : one.talents)
      if (one.alive() && bothStand() && happens(talent.rule->gives["again"]))
        use(one, one.warrior.row->normalPlan, great, talent.rule);
  }

  // What shows first is booked first: all that comes with the blow, then those who strike back,
  // then what follows from it.
  void use(Fighter& one, client::SkillId skill, bool great, const SkillRule* talent = nullptr) {
    static const SkillRule plain{.onFoes = true, .target = "one", .power = 100};
    const SkillRule* known = rules_.skills.find(skill);
    const SkillRule& rule = known ? *known : plain;
    Act act;
    if (talent) act.saysInTime(one, talent->skillEffectId());
    speak(act, one, true);
    const Fighters targets = aim(one, rule);
    for (Fighter* target : targets) {
      if (rule.onFoes) {
        strike(act, one, *target, rule, great);
      } else {
        act.met.push_back({target});
        care(act, one, *target, rule);
      }
    }
    if (great) one.rage = 0;
    if (!great) one.excite(ragePerTurn + one.sumWhen("hit", "rage"));
    if (one.alive()) cause(act, one, rule, targets);
    for (Act::Met& met : act.met) strikeBack(one, met);
    for (Fighter* fighter : fighters_) speak(act, *fighter, false);
    retire(act, Act::End::afterAct);
    report_.acts(one, skill, act, fighters_);
  }

  // Talents say their names when they begin to work, and again whenever there is more of them.
  static void speak(Act& act, Fighter& one, bool beforeAct) {
    using Tells = SkillRule::Tells;
    for (Fighter::Talent& talent : one.talents) {
      const Tells moment = talent.rule->tells;
      if (moment == Tells::never || (moment == Tells::beforeAct) != beforeAct) continue;
      int works = one.times(talent.rule->when);
      if (talent.rule->when == "turn") works = std::min(works, 1);
      if (works > talent.told && one.alive()) act.saysInTime(one, talent.rule->skillEffectId());
      talent.told = works;
    }
  }

  // States that are over go, and so does the challenge of who has fallen.
  void retire(Act& act, Act::End when) {
    for (Fighter* one : fighters_)
      std::erase_if(one->states, [&](const Fighter::State& state) {
        const bool alone = state.rule->gives["taunt"] && !state.cause->alive();
        if (state.turns > 0 && !alone) return false;
        if (one->alive())
          act.ends(*one, state.skillEffectId,
                   alone && when == Act::End::afterAct ? Act::End::afterDeath : when);
        return true;
      });
  }

  // --- What people do to each other

  void strike(Act& act, Fighter& one, Fighter& target, const SkillRule& rule, bool great) {
    const Warrior &mine = one.warrior, &other = target.warrior;
    Act::Met met{&target};
    const double dodges = (other.dodge - mine.hit / 2.) / 10 + target.sum("dodge") - one.sum("hit");
    if (happens(std::clamp(dodges, 2., 60.))) {
      met.hit = false;
      act.met.push_back(met);
      return;
    }
    const double attack = one.attack();
    double damage = force * attack * attack / (attack + target.defence()) * rule.power / 100;
    damage *= random_.real(.95, 1.05) * target.with(1, "taken");
    if (great) damage = one.with(damage, "skill");
    if (target.isLow()) damage *= 1 + one.sumWhen("hit", "attack") / 100.;
    if (happens((mine.crit - other.toughness) / 10. + one.sum("crit"))) {
      met.blow = Act::Blow::critical;
      damage *= criticalForce;
    } else if (happens((other.parry - mine.bogey) / 10. + target.sum("parry") - one.sum("break"))) {
      met.blow = Act::Blow::blocked;
      damage *= blockedForce;
    }
    act.met.push_back(met);
    if (Fighter::State* const shield = target.shield()) {
      damage = shield->holdOff(damage);
      if (damage < 1) return act.says(target, shield->skillEffectId);
    }
    const int loss = rule.skillEffectId();
    if (Fighter* const guard = guardOf(target)) {
      const double share = damage * guard->sumWhen("hurt", "cover") / 100;
      damage -= share;
      wound(act, *guard, share, loss, &one);
    }
    wound(act, target, damage, loss, &one);
    if (!target.alive()) return;
    wound(act, one, damage * target.sum("reflect") / 100, loss, &target);
    seize(act, target, "hurt", {&one});
  }

  // Who stands in front of a friend may take a part of what hits him.
  Fighter* guardOf(const Fighter& target) const {
    for (Fighter* one : friendsOf(target))
      if (one->row() < target.row() && one->column() == target.column() &&
          one->sumWhen("hurt", "cover") > 0)
        return one;
    return nullptr;
  }

  void strikeBack(Fighter& one, Act::Met& met) {
    Fighter& target = *met.who;
    if (met.blow != Act::Blow::blocked || !one.alive() || !target.alive()) return;
    if (!happens(target.sumWhen("hurt", "counter"))) return;
    const double before = one.hp;
    hurt(one, counterForce * target.attack(), &target);
    met.counter = before - one.hp;
  }

  void care(Act& act, Fighter& one, Fighter& target, const SkillRule& rule) {
    if (!rule.power) return;
    double healed = one.with(one.attack(), "heal") * rule.power / 100;
    if (&target == weakest(friendsOf(target))) healed *= 1 + one.sumWhen("heal", "heal") / 100.;
    treat(act, target, healed, rule.skillEffectId());
    seize(act, one, "heal", {&target});
    if (&target != &one)
      treat(act, one, healed * one.sumWhen("heal", "selfheal") / 100, rule.skillEffectId());
  }

  // Talents that do something to others when their moment comes.
  void seize(Act& act, Fighter& one, std::string_view when, const Fighters& targets) {
    for (const Fighter::Talent& talent : one.talents)
      if (talent.rule->when == when) cause(act, one, *talent.rule, targets);
  }

  void cause(Act& act, Fighter& one, const SkillRule& rule, const Fighters& targets) {
    for (const SkillRule::Sets& sets : rule.sets)
      for (Fighter* target : meant(one, sets.whom, targets)) cause(act, one, *target, sets);
  }

  void cause(Act& act, Fighter& one, Fighter& target, const SkillRule::Sets& sets) {
    const StateRule* rule = rules_.states.find(sets.effectId);
    if (!rule || !target.alive() || !happens(sets.chance)) return;
    if (target.sum("immune" + std::to_string(sets.effectId)) > 0) return;
    if (sets.rounds > 0) {
      std::erase_if(target.states, [&](const auto& held) { return held.rule == rule; });
      target.states.push_back({.rule = rule,
                               .skillEffectId = sets.skillEffectId,
                               .turns = sets.rounds + (rule->good ? 0 : one.sum("stay")),
                               .strength = one.attack(),
                               .cause = &one,
                               .shield = one.attack() * rule->gives["shield"] / 100});
      act.begins(target, sets.skillEffectId);
    } else if (const int now = rule->gives["now"]) {
      treat(act, target, one.attack() * now / 100, sets.skillEffectId);
    } else if (rule->gives["cure"]) {
      const auto illness = std::ranges::find_if(target.states, [](const Fighter::State& state) {
        return !state.rule->good && state.turns > 0;
      });
      if (illness == target.states.end()) return;
      illness->turns = 0;
      act.says(target, sets.skillEffectId);
    } else {
      target.excite(rule->gives["rage"]);
      act.says(target, sets.skillEffectId);
    }
  }

  void wound(Act& act, Fighter& one, double damage, int skillEffectId, Fighter* by = nullptr) {
    if (!one.alive() || damage < 1) return;
    hurt(one, damage, by);
    act.life(one, -damage, skillEffectId);
  }
  void hurt(Fighter& one, double damage, Fighter* by) {
    one.hp = std::max(0., std::round(one.hp - damage));  // the report knows whole numbers only
    if (!one.alive() && one.survives()) one.hp = 1;
    if (one.alive()) return;
    if (by) ++by->kills;
    const Fighters friends = friendsOf(one);
    int comfort = 0;
    for (const Fighter* friendly : friends) comfort += friendly->sumWhen("fall", "allrage");
    for (Fighter* friendly : friends) {
      ++friendly->friendsLost;
      friendly->excite(comfort);
    }
  }
  void treat(Act& act, Fighter& one, double amount, int skillEffectId) {
    const double healed =
        std::min(one.life - one.hp, amount * std::max(0, 100 + one.sum("healed")) / 100);
    if (!one.alive() || healed < 1) return;
    one.hp = std::round(one.hp + healed);
    act.life(one, healed, skillEffectId);
  }

  BattleRules& rules_;
  engine::Random& random_;
  int rest_ = 0;  // how a report tells of those who recover between the rounds
  std::vector<std::unique_ptr<Fighter>> everybody_;
  Fighters fighters_;
  BattleReport report_;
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
          .stars = row.heroStar,
          .place = place,
          .life = row.life * grown,
          .attack = row.physicalAttack * grown,
          .defence = row.physicalDefense * grown,
          .hit = row.hit,
          .dodge = row.dodge,
          .crit = row.crit,
          .parry = row.parry};
}

Warrior warriorOf(const client::HeroRecord& hero, int place) {
  const client::StaticHeroRecord& row = hero.row();
  return {.row = &row,
          .name = row.heroName,
          .level = hero.level,
          .stars = hero.heroStar(),
          .place = place,
          .life = static_cast<double>(hero.life),
          .attack = static_cast<double>(hero.physicalAttack),
          .defence = static_cast<double>(hero.physicalDefense),
          .hit = hero.hit,
          .dodge = hero.dodge,
          .crit = hero.crit,
          .toughness = hero.toughness,
          .parry = hero.parry,
          .bogey = hero.bogey};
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
