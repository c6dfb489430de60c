#include "client/system/SystemController.h"

namespace client {

void SystemModule(Facade& facade) { facade.provide<SystemController, SystemProxy>("System"); }

}  // namespace client
