#include "client/carnival/CarnivalController.h"
#include "client/carnival/CarnivalProxy.h"
#include "client/events/Facade.h"

namespace client {

void CarnivalModule(Facade& facade) {
  facade.provide<CarnivalController, CarnivalProxy>("Carnival");
}

}  // namespace client
