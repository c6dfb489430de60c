#include "client/fight/FightPlayer.h"

#include <algorithm>
#include <utility>

#include "client/fight/FightActions.h"
#include "client/fight/SkillCutIn.h"

namespace client {

using namespace FightActions;  // NOLINT(google-build-using-namespace): what acts are made of

FightPlayer::FightPlayer(FightField& field, std::shared_ptr<const FightReport> report)
    : field_(field), report_(std::move(report)) {
  field_.place(report_->fighters);
}

void FightPlayer::start(const std::vector<Action>& before, const std::vector<Action>& after) {
  after_ = after;
  timeline_.more = [this] { return playNext(); };
  timeline_.ended = [this] {
    if (const auto told = whenEnded) told();
  };
  for (const Action& action : before) timeline_.add(action);
  timeline_.run();
}

void FightPlayer::skip() {
  const bool actsAreOver = next_ > report_->acts.size();
  if (actsAreOver) return;
  settle();
  timeline_.stop();
}

bool FightPlayer::playNext() {
  const auto& acts = report_->acts;
  if (next_ > acts.size()) return false;
  if (next_++ == acts.size()) {
    for (const auto& npc : field_.npcs()) npc->removeAllBuffs();
    for (const Action& action : after_) timeline_.add(action);
    return true;
  }
  const FightActRecord& act = acts[next_ - 1];
  if (act.opensRound()) {
    if (whenRound) whenRound();
    timeline_.add(changes(act, FightTrigger::beforeRound));
    timeline_.add(deaths(act));
  } else if (!act.stunned) {
    play(act);
  }
  return true;
}

void FightPlayer::play(const FightActRecord& act) {
  const bool moves = act.timing->movement != StaticSkillTimingRecord::Movement::stay;
  timeline_.add(changes(act, FightTrigger::beforeAct));
  if (act.timing->hualiLevel > 0) timeline_.add(brew(field_, act));
  if (moves) timeline_.add(move(field_, act));

  // The skill comes first: it is drawn below what it causes, and pain takes the place of a parry.
  FightTimeline::Group blow{attack(field_, act)};
  for (const FightTargetRecord& target : act.targets) {
    if (!target.hit) {
      blow.push_back(duck(field_, act, target.pos));
    } else if (target.kind == FightTargetRecord::Kind::critical) {
      blow.push_back(critical(field_, act, target.pos));
    } else if (target.kind == FightTargetRecord::Kind::blocked) {
      blow.push_back(block(field_, act, target.pos));
    }
  }
  std::ranges::move(changes(act, FightTrigger::atkProgress), std::back_inserter(blow));
  for (const auto& [pos, morale] : act.morale) blow.push_back(updateMorale(field_, pos, morale));
  timeline_.add(std::move(blow));

  if (moves) timeline_.add(back(field_, act.attacker));
  for (const FightTargetRecord& target : act.targets) {
    if (target.counter <= 0) continue;
    timeline_.add(counter(field_, target.pos, act.attacker));
    timeline_.add(counteredHp(field_, act.attacker, target.counter, act.attackerHp));
  }
  timeline_.add(changes(act, FightTrigger::afterAct));
  timeline_.add(deaths(act));
  timeline_.add(changes(act, FightTrigger::afterDead1));
  timeline_.add(changes(act, FightTrigger::afterDead2));
}

// What happens to one fighter at one moment: his health and his states change side by side.
FightTimeline::Group FightPlayer::changes(const FightActRecord& act, FightTrigger trigger) const {
  struct Changes {
    std::vector<FightBuffRecord> health, states;
  };
  std::map<Position, Changes> found;
  for (const FightBuffRecord& buff : act.buffs)
    if (buff.trigger == trigger)
      (buff.changesHealth() ? found[buff.pos].health : found[buff.pos].states).push_back(buff);
  FightTimeline::Group group;
  for (auto& [pos, made] : found) {
    if (!made.health.empty()) group.push_back(updateHp(field_, pos, std::move(made.health)));
    if (!made.states.empty()) group.push_back(updateBuffs(field_, pos, std::move(made.states)));
  }
  return group;
}

// Everybody whom the act may have killed, once.
FightTimeline::Group FightPlayer::deaths(const FightActRecord& act) const {
  std::vector<Position> touched;
  const auto touch = [&](Position pos) {
    if (pos && std::ranges::find(touched, pos) == touched.end()) touched.push_back(pos);
  };
  touch(act.attacker);
  for (const FightTargetRecord& target : act.targets) touch(target.pos);
  for (const FightBuffRecord& buff : act.buffs) touch(buff.pos);
  FightTimeline::Group group;
  for (const Position pos : touched) group.push_back(dead(field_, pos));
  return group;
}

void FightPlayer::settle() {
  field_.calm();
  const auto hpOf = [this](Position pos, double hp) {
    if (FightNpc* npc = field_.npc(pos)) npc->setHp(hp);
  };
  // The act that plays now may have shown only some of what it does.
  for (std::size_t i = std::max<std::size_t>(next_, 1) - 1; i < report_->acts.size(); ++i) {
    const FightActRecord& act = report_->acts[i];
    if (act.stunned) continue;
    for (const FightBuffRecord& buff : act.buffs)
      if (buff.changesHealth() && act.opensRound() == (buff.trigger == FightTrigger::beforeRound))
        hpOf(buff.pos, buff.hpAfter);
    for (const FightTargetRecord& target : act.targets)
      if (target.counter > 0) hpOf(act.attacker, act.attackerHp);
    for (const auto& [pos, morale] : act.morale)
      if (FightNpc* npc = field_.npc(pos)) npc->setMorale(morale);
  }
  for (const auto& npc : field_.npcs()) npc->settle();
}

}  // namespace client
