#include "client/events/Facade.h"
#include "client/pk/PkController.h"
#include "client/pk/PkProxy.h"

namespace client {

void PkModule(Facade& facade) { facade.provide<PkController, PkProxy>("Pk"); }

}  // namespace client
