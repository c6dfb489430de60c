#pragma once

#include <string>

#include "testserver/Battle.h"

// Fights for the tests of whoever plays them.
namespace testserver {

// Anybody meets anybody: from one against one to full line-ups, whole or wounded, weak or strong.
Outcome anyFight(BattleRules& rules, engine::Random& random);

// A report as a bad line or a careless server would bring it: cut off, with entries that are
// missing, doubled, or make no sense.
std::string damaged(Json report, engine::Random& random);

}  // namespace testserver
