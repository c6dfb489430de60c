#include "client/events/Facade.h"
#include "client/recharge/RechargeController.h"
#include "client/recharge/RechargeProxy.h"

namespace client {

void RechargeModule(Facade& facade) {
  facade.provide<RechargeController, RechargeProxy>("Recharge");
}

}  // namespace client
