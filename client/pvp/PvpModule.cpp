#include "client/events/Facade.h"
#include "client/pvp/PvpController.h"

namespace client {

void PvpModule(Facade& facade) { facade.provide<PvpController>("Pvp"); }

}  // namespace client
