#pragma once

#include <string>
#include <vector>

#include "client/store/Heroes.h"

// The expedition: fifteen fights in which heroes keep their wounds.
namespace client {

struct ExpeditionStateRecord {
  int exId = 0;
  int boxState = 0;  // 1 locked, 2 claimable, 3 taken
  int index = 0;     // the stage, from 1
  std::string bone;  // model of the enemy who waits there
  int monsterState = 0;
};
template <class Visitor>
void fields(Visitor& field, ExpeditionStateRecord& state) {
  field("ei", state.exId);
  field("bs", state.boxState);
  field("inx", state.index);
  field("mid", state.bone);
  field("st", state.monsterState);
}

struct ExpeditionState {
  ExpeditionStateRecord step;
  std::vector<HeroRecord> heroes;
  int resets = 0;
};

namespace DataManager {

void saveExpeditionData(const Json& step);
const ExpeditionStateRecord& getExpeditionData();
void saveExpeditionHeroList(const Json& hero);
HeroList getExpeditionPosList();
HeroList getUnExpeditionPosList();
void updateExpeditionHeroData(const WireId& userHeroId, int pos);
void saveExpeditionResetTimes(int used);
int getExpeditionResetTimes();

}  // namespace DataManager
}  // namespace client
