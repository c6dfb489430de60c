#pragma once

#include <string>
#include <vector>

#include "client/store/Heroes.h"
#include "client/store/Record.h"

// The expedition: fifteen fights in which heroes keep their wounds.
namespace client {

struct ExpeditionStateRecord {
  int exId = 0;
  int boxState = 0;  // 1 locked, 2 claimable, 3 taken
  int index = 0;     // the stage, from 1
  std::string bone;  // model of the enemy who waits there
  int monsterState = 0;
};
void fields(Fields& field, ExpeditionStateRecord& state);

struct ExpeditionState {
  ExpeditionStateRecord step;
  std::vector<HeroRecord> heroes;
  int resets = 0;
};

namespace DataManager {

namespace sections {
ExpeditionState& expedition();
}

void saveExpeditionData(const Json& sent);
const ExpeditionStateRecord& getExpeditionData();
void saveExpeditionHeroList(const Json& sent);
HeroList getExpeditionPosList();
HeroList getUnExpeditionPosList();
void updateExpeditionHeroData(const WireId& userHeroId, int pos);
void updateExpeditionPosHero(const Json& heroes);  // those that take part
void saveExpeditionResetTimes(const Json& sent);
int getExpeditionResetTimes();

}  // namespace DataManager
}  // namespace client
