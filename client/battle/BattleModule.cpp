#include "client/battle/BattleController.h"
#include "client/battle/BattleProxy.h"

namespace client {

void BattleModule(Facade& facade) { facade.provide<BattleController, BattleProxy>("Battle"); }

}  // namespace client
