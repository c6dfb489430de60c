#include "client/warn/WarnController.h"

namespace client {

void WarnModule(Facade& facade) { facade.provide<WarnController>("Warn"); }

}  // namespace client
