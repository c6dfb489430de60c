#include "client/events/Facade.h"
#include "client/everydaytask/EverydaytaskController.h"
#include "client/everydaytask/EverydaytaskProxy.h"

namespace client {

void EverydaytaskModule(Facade& facade) {
  facade.provide<EverydaytaskController, EverydaytaskProxy>("Everydaytask");
}

}  // namespace client
