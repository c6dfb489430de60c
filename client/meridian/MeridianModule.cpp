#include "client/events/Facade.h"
#include "client/meridian/MeridianController.h"
#include "client/meridian/MeridianProxy.h"

namespace client {

void MeridianModule(Facade& facade) {
  facade.provide<MeridianController, MeridianProxy>("Meridian");
}

}  // namespace client
