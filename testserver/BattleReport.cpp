#include "testserver/BattleReport.h"

#include <cmath>
#include <map>

#include "client/tables/FightData.h"
#include "client/tables/StaticData.h"
#include "testserver/BattleFighter.h"

namespace testserver {
namespace {

// In place of the rounds that a change lasts.
enum Rounds { removed = 0, added = 100, once = -1 };

int whole(double value) { return static_cast<int>(std::lround(value)); }

}  // namespace

void Act::note(const Fighter& on, double change, int skillEffectId, int rounds, bool withTheBlow) {
  changes_.push_back({on.position, whole(change), skillEffectId, rounds, whole(on.hp),
                      int(withTheBlow && !opensRound_)});
}
void Act::life(const Fighter& of, double change, int skillEffectId) {
  note(of, change, skillEffectId, once, true);
}
void Act::says(const Fighter& who, int skillEffectId) { note(who, 0, skillEffectId, once, true); }
void Act::saysInTime(const Fighter& who, int skillEffectId) {
  note(who, 0, skillEffectId, once, false);
}
void Act::begins(const Fighter& on, int skillEffectId) { note(on, 0, skillEffectId, added, true); }
void Act::ends(const Fighter& on, int skillEffectId, End when) {
  note(on, 0, skillEffectId, removed, false);
  changes_.back().push_back(static_cast<int>(when));
}

void BattleReport::stands(const Fighter& fighter) {
  const Warrior& who = fighter.warrior;
  report_[fighter.side() == 'a' ? "ahl" : "dhl"].push_back(
      {who.row->systemHeroId.value, who.name, who.level, who.row->imgId, whole(fighter.life),
       whole(fighter.life), whole(fighter.hp), whole(fighter.rage), who.row->plan.value,
       fighter.position, who.row->career, who.monsterType, who.stars});
}

void BattleReport::combines(const Fighter& starter, int skillId,
                            const std::vector<const Fighter*>& partners) {
  Json places = Json::array();
  for (const Fighter* partner : partners) places.push_back(partner->position);
  report_["msl"].push_back({{starter.position, skillId}, places, Json::array()});
}

void BattleReport::write(Json attacker, Json targets, const Act& act, Json rage) {
  report_["atl"].push_back(
      {std::move(attacker), std::move(targets), act.changes_, std::move(rage)});
}

void BattleReport::acts(const Fighter& attacker, client::SkillId skill, const Act& act,
                        const std::vector<Fighter*>& all) {
  Json targets = Json::array();
  for (const Act::Met& met : act.met)
    targets.push_back(
        {met.who->position, int(met.hit), static_cast<int>(met.blow), whole(met.counter)});
  Json rage = Json::object();
  for (const Fighter* fighter : all) rage[fighter->position] = whole(fighter->rage);
  write({attacker.position, whole(attacker.hp), skill.value}, std::move(targets), act,
        std::move(rage));
}

void BattleReport::isStunned(const Fighter& attacker) {
  Json nobody = Json::array();
  nobody.push_back({"0", 0, 0, 0});
  write({attacker.position, whole(attacker.hp), 0}, std::move(nobody), Act());
}

std::set<std::string> sightsOf(const Json& report) {
  constexpr int duringBlow = 999;
  static const std::map<int, std::string> moments{
      {2, "before a round"}, {3, "before an act"},           {5, "after an act"},
      {12, "after a death"}, {13, "after a friend's death"}, {duringBlow, "with the blow"}};
  static const std::map<int, std::string> windUps{
      {1, "wind-up"}, {2, "great wind-up"}, {3, "silent wind-up"}};
  std::set<std::string> found;
  if (!report["msl"].empty()) found.insert("relation");
  for (const Json& act : report["atl"]) {
    const Json& attacker = act[0];
    if (!act[1].empty() && act[1][0][0] == "0") found.insert("stun");
    if (const auto* skill = client::SkillTable::getSkill(client::SkillId(attacker[2].get<int>())))
      if (const auto level = windUps.find(skill->hualiLevel); level != windUps.end())
        found.insert(level->second);
    for (const Json& target : act[1]) {
      if (target[0] == "0") continue;
      if (target[1] == 0) found.insert("dodge");
      if (target[2] == 2) found.insert("critical blow");
      if (target[2] == 3) found.insert("block");
      if (target[3] > 0) found.insert("counter-attack");
      if (target[3] > 0 && attacker[1] == 0) found.insert("death by a counter-attack");
    }
    for (const Json& change : act[2]) {
      const auto* row = client::StaticDataManager::getSkillEffect(change[2]);
      if (!row) continue;
      const int when = change.size() > 6 ? change[6].get<int>()
                       : change[5] == 1  ? duringBlow
                                         : row->triggerType;
      const std::string what = change[3] == removed ? "state ends "
                               : change[3] == added ? "state begins "
                               : change[1] < 0      ? "loss "
                               : change[1] > 0      ? "healing "
                                                    : "words ";
      const auto moment = moments.find(when == 1 ? 2 : when);
      if (moment != moments.end()) found.insert(what + moment->second);
      if (change[1] < 0 && change[4] == 0) found.insert("death " + moment->second);
    }
  }
  return found;
}

}  // namespace testserver
