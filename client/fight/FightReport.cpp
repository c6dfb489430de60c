#include "client/fight/FightReport.h"

#include <algorithm>

#include "client/tables/FightData.h"
#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace client {
namespace {

using engine::Json;
namespace json = engine::json;

// Entries are lists without keys, whose end may be missing.
const Json& entry(const Json& list, std::size_t place) {
  static const Json nothing;
  return list.is_array() && place < list.size() ? list[place] : nothing;
}
double number(const Json& list, std::size_t place, double otherwise = 0) {
  return json::number(entry(list, place)).value_or(otherwise);
}
int whole(const Json& list, std::size_t place, int otherwise = 0) {
  return static_cast<int>(std::clamp(number(list, place, otherwise), -1e9, 1e9));
}
Position position(const Json& value) {
  return value.is_string() ? Position::read(value.get_ref<const std::string&>()) : Position{};
}

const StaticSkillTimingRecord* timingOf(SkillId skill) {
  static const StaticSkillTimingRecord unknown{.injureTimepoint = {{}}};
  const auto* timing = SkillTable::getSkill(skill);
  return timing ? timing : &unknown;
}

ReportFighterRecord fighterOf(const Json& sent) {
  ReportFighterRecord fighter;
  fighter.hero = StaticDataManager::getHeroBySystemHeroId(HeroRowId{whole(sent, 0)});
  fighter.name = json::text(entry(sent, 1)).value_or("");
  fighter.maxHp = std::max(1., number(sent, 5));
  fighter.hp = std::clamp(number(sent, 6), 0., fighter.maxHp);
  fighter.morale = number(sent, 7);
  fighter.pos = position(entry(sent, 9));
  fighter.npcStar = std::clamp(whole(sent, 12), 0, 10);
  return fighter;
}

// When a state ends is told in codes of its own.
FightTrigger triggerOfRemoval(int status) {
  switch (status) {
    case 1:
    case 2:
      return FightTrigger::beforeRound;
    case 3:
    case 4:
      return FightTrigger::beforeAct;
    case 5:
      return FightTrigger::afterAct;
    case 12:
      return FightTrigger::afterDead1;
    case 13:
      return FightTrigger::afterDead2;
    default:
      return FightTrigger::atkProgress;
  }
}

FightBuffRecord::Kind kindOf(int rounds) {
  using Kind = FightBuffRecord::Kind;
  if (rounds < 0) return Kind::once;
  return rounds == 0 ? Kind::remove : rounds == 100 ? Kind::add : Kind::lasting;
}

FightBuffRecord::Mood moodOf(int effect) {
  using Mood = FightBuffRecord::Mood;
  const auto* row = StaticDataManager::getEffect(effect);
  if (!row) return Mood::neither;
  return row->type == StaticEffectRecord::Kind::gain   ? Mood::good
         : row->type == StaticEffectRecord::Kind::loss ? Mood::bad
                                                       : Mood::neither;
}

void readBuff(const Json& sent, std::vector<FightBuffRecord>& buffs) {
  FightBuffRecord buff;
  buff.pos = position(entry(sent, 0));
  buff.row = StaticDataManager::getSkillEffect(whole(sent, 2));
  if (!buff.row) engine::log::error("技能效果关联ID不存在,skill_effect_id:{}", whole(sent, 2));
  if (!buff.row || !buff.pos) return;
  buff.change = number(sent, 1);
  buff.hpAfter = number(sent, 4);
  buff.kind = kindOf(whole(sent, 3));
  buff.mood = moodOf(buff.row->effectId);
  for (const auto& hit : timingOf(buff.row->skillId)->injureTimepoint)
    buff.hits.push_back(hit.time);
  const bool producedNow = whole(sent, 5) == 1;
  buff.trigger =
      producedNow ? FightTrigger::atkProgress : static_cast<FightTrigger>(buff.row->triggerType);
  if (buff.kind == FightBuffRecord::Kind::remove) buff.trigger = triggerOfRemoval(whole(sent, 6));
  buffs.push_back(std::move(buff));
}

// Who stands behind the other target is hit a little later.
void delayRear(FightActRecord& act) {
  std::vector<Position> hit;
  for (const auto& buff : act.buffs)
    if (buff.trigger == FightTrigger::atkProgress && std::ranges::find(hit, buff.pos) == hit.end())
      hit.push_back(buff.pos);
  if (hit.size() != 2) return;
  const auto [front, rear] = std::ranges::minmax(hit, {}, &Position::slot);
  if (rear.slot != front.slot + 3) return;
  const auto& later = act.timing->injureTimeInterval;
  for (FightBuffRecord& buff : act.buffs)
    if (buff.pos == rear && buff.trigger == FightTrigger::atkProgress)
      for (std::size_t i = 0; i < std::min(later.size(), buff.hits.size()); ++i)
        buff.hits[i] += later[i];
}

FightActRecord actOf(const Json& sent) {
  FightActRecord act;
  const Json& attacker = entry(sent, 0);
  act.attacker = position(entry(attacker, 0));
  act.attackerHp = number(attacker, 1);
  act.skill = SkillId{whole(attacker, 2)};
  act.timing = timingOf(act.skill);
  act.effects = SkillLinkTable::getLinkSkill(act.skill);
  const Json& targets = entry(sent, 1);
  act.stunned = entry(entry(targets, 0), 0) == "0";
  if (targets.is_array())
    for (const Json& target : targets)
      if (const Position pos = position(entry(target, 0)))
        act.targets.push_back({.pos = pos,
                               .hit = whole(target, 1) == 1,
                               .kind = static_cast<FightTargetRecord::Kind>(whole(target, 2, 1)),
                               .counter = number(target, 3)});
  if (const Json& buffs = entry(sent, 2); buffs.is_array())
    for (const Json& buff : buffs) readBuff(buff, act.buffs);
  delayRear(act);
  if (const Json& morale = entry(sent, 3); morale.is_object())
    for (const auto& [pos, value] : morale.items())
      if (const Position who = Position::read(pos))
        act.morale[who] = json::number(value).value_or(0);
  return act;
}

ComboSkillRecord comboOf(const Json& sent, const std::vector<ReportFighterRecord>& fighters) {
  ComboSkillRecord combo;
  const Json& starter = entry(sent, 0);
  combo.starter = position(entry(starter, 0));
  combo.skillId = whole(starter, 1);
  const auto hero = std::ranges::find(fighters, combo.starter, &ReportFighterRecord::pos);
  const auto* skill = hero == fighters.end() ? nullptr
                                             : StaticDataManager::getOneHeroCombinationSkill(
                                                   hero->hero->heroId, combo.skillId);
  if (skill) combo.name = skill->skillName;
  if (const Json& partners = entry(sent, 1); partners.is_array())
    for (const Json& partner : partners)
      if (const Position pos = position(partner)) combo.partners.push_back(pos);
  if (const Json& buffs = entry(sent, 2); buffs.is_array())
    for (const Json& buff : buffs) readBuff(buff, combo.buffs);
  return combo;
}

// An attacker whose place makes no sense would otherwise open a round.
bool makesSense(const Json& act, const FightActRecord& read) {
  return act.is_array() && (read.attacker || json::number(entry(entry(act, 0), 0)) == 0);
}

}  // namespace

Position Position::read(std::string_view text) {
  if (text.size() != 2 || (text[0] != 'a' && text[0] != 'd') || text[1] < '1' || text[1] > '6')
    return {};
  return {text[0] == 'd', text[1] - '0'};
}

bool FightBuffRecord::changesHealth() const {
  constexpr int healed = 10000, hurt = 4, bled = 10002;
  return kind == Kind::once &&
         (row->effectId == healed || row->effectId == hurt || row->effectId == bled);
}

std::shared_ptr<const FightReport> FightReport::parse(std::string_view text) {
  const auto sent = json::parse(text);
  if (!sent) return nullptr;
  auto report = std::make_shared<FightReport>();
  auto& fighters = report->fighters;
  for (const char* side : {"ahl", "dhl"})
    for (const Json& listed : json::list(*sent, side)) {
      ReportFighterRecord fighter = fighterOf(listed);
      const bool defends = side[0] == 'd';
      const bool taken =
          std::ranges::find(fighters, fighter.pos, &ReportFighterRecord::pos) != fighters.end();
      if (fighter.hero && fighter.pos && fighter.pos.defends == defends && !taken) {
        fighters.push_back(std::move(fighter));
      } else {
        engine::log::warning("a fighter is left out: {}", json::write(listed));
      }
    }
  std::ranges::sort(fighters, {}, &ReportFighterRecord::pos);
  for (const Json& listed : json::list(*sent, "msl"))
    if (ComboSkillRecord combo = comboOf(listed, fighters); combo.starter)
      report->combos.push_back(std::move(combo));
  for (const Json& listed : json::list(*sent, "atl"))
    if (FightActRecord act = actOf(listed); makesSense(listed, act))
      report->acts.push_back(std::move(act));
  return fighters.empty() || report->acts.empty() ? nullptr : report;
}

}  // namespace client
