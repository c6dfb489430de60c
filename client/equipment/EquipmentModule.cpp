#include "client/equipment/EquipmentController.h"
#include "client/equipment/EquipmentProxy.h"

namespace client {

void EquipmentModule(Facade& facade) {
  facade.provide<EquipmentController, EquipmentProxy>("Equipment");
}

}  // namespace client
