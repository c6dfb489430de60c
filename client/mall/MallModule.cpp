#include "client/events/Facade.h"
#include "client/mall/MallController.h"
#include "client/mall/MallProxy.h"

namespace client {

void MallModule(Facade& facade) { facade.provide<MallController, MallProxy>("Mall"); }

}  // namespace client
