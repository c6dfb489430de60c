#include "client/events/Facade.h"
#include "client/sevenday/SevenDayController.h"
#include "client/sevenday/SevenDayProxy.h"

namespace client {

void SevenDayModule(Facade& facade) {
  facade.provide<SevenDayController, SevenDayProxy>("SevenDay");
}

}  // namespace client
