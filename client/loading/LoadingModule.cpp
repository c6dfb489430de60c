#include "client/loading/LoadingController.h"

namespace client {

void LoadingModule(Facade& facade) { facade.provide<LoadingController>("Loading"); }

}  // namespace client
