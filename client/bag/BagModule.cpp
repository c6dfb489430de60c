#include "client/bag/BagController.h"
#include "client/bag/BagProxy.h"

namespace client {

void BagModule(Facade& facade) { facade.provide<BagController, BagProxy>("Bag"); }

}  // namespace client
