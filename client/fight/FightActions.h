#pragma once

#include <utility>
#include <vector>

#include "client/fight/FightField.h"
#include "client/fight/FightTimeline.h"

// What can happen in a fight, as actions for its timeline. They are built when their act begins and
// look at the field when they run; the act must outlive them.
namespace client::FightActions {

using Action = FightTimeline::Action;
using Done = FightTimeline::Done;

// --- Who acts, and whom it meets
Action move(FightField& field, const FightActRecord& act);  // up to the target
Action back(FightField& field, Position who);
Action attack(FightField& field, const FightActRecord& act);
Action duck(FightField& field, const FightActRecord& act, Position who);
Action critical(FightField& field, const FightActRecord& act, Position who);
Action block(FightField& field, const FightActRecord& act, Position who);
Action counter(FightField& field, Position who, Position attacker);
Action dead(FightField& field, Position who);  // falls when there is no life left
Action cheer(FightField& field);               // the winners, for a moment

// --- What it changes
Action updateHp(FightField& field, Position who, std::vector<FightBuffRecord> changes);
Action counteredHp(FightField& field, Position who, double lost, double left);
Action updateBuffs(FightField& field, Position who, std::vector<FightBuffRecord> changes);
Action updateMorale(FightField& field, Position who, double morale);

// --- For those who write actions

// With nobody at that place it is done at once.
template <class Happens>
Action atNpc(FightField& field, Position who, Happens happens) {
  return [&field, who, happens = std::move(happens)](const Done& done) {
    if (FightNpc* npc = field.npc(who)) return happens(*npc, done);
    done();
  };
}
// The second of two ends is the end.
Done both(Done done);
void run(UIActionSegment& group, const Done& done);

}  // namespace client::FightActions
