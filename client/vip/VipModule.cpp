#include "client/events/Facade.h"
#include "client/vip/VipController.h"
#include "client/vip/VipProxy.h"

namespace client {

void VipModule(Facade& facade) { facade.provide<VipController, VipProxy>("Vip"); }

}  // namespace client
