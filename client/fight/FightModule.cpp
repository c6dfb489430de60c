#include "client/fight/FightController.h"
#include "client/fight/FightProxy.h"

namespace client {

void FightModule(Facade& facade) { facade.provide<FightController, FightProxy>("Fight"); }

}  // namespace client
