#include "client/activities/ActivitiesController.h"
#include "client/activities/ActivitiesProxy.h"
#include "client/events/Facade.h"

namespace client {

void ActivitiesModule(Facade& facade) {
  facade.provide<ActivitiesController, ActivitiesProxy>("Activities");
}

}  // namespace client
