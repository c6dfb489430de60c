#include "client/expedition/ExpeditionController.h"
#include "client/expedition/ExpeditionProxy.h"

namespace client {

void ExpeditionModule(Facade& facade) {
  facade.provide<ExpeditionController, ExpeditionProxy>("Expedition");
}

}  // namespace client
