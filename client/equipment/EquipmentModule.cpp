#include "client/equipment/EquipmentController.h"

namespace client {

void EquipmentModule(Facade& facade) { facade.provide<EquipmentController>("Equipment"); }

}  // namespace client
