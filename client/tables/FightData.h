#pragma once

#include <map>
#include <vector>

#include "client/tables/FightRows.h"

// The client's own tables about fights. Rows that are not there are null, lists empty.
namespace client {

// How skills are timed and how their attackers move.
namespace SkillTable {
const StaticSkillTimingRecord* getSkill(SkillId id);
}

// The effects that a skill plays, step by step.
namespace SkillLinkTable {
const std::vector<StaticSkillLinkRecord>* getLinkSkill(SkillId id);
}

// Figures that differ from the usual.
namespace BoneMap {
BoneInfoRecord getBoneInfo(int modelId);
}

// What is said around a fight.
namespace ForcesStory {

WaveId getGuideForces();  // the fight that opens the game
WaveId getTestForces();   // none: a trial fight has no story

// The lines of one moment by its occurrence, counted from 1.
using TimeStory = std::map<int, std::vector<StaticStoryLineRecord>>;
TimeStory getTimeStory(WaveId forces, int timePoint);
// Of every moment, from before the fight to after it.
std::map<int, TimeStory> getFightStorys(WaveId forces);

}  // namespace ForcesStory
}  // namespace client
