#include "client/meridian/MeridianController.h"

namespace client {

void MeridianController::initListeners() {
  opens(Events::Meridian_Controller_RemindView_Show, remind_);
}

void MeridianModule(Facade& facade) { facade.provide<MeridianController>("Meridian"); }

}  // namespace client
