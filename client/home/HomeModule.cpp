#include "client/home/HomeController.h"

namespace client {

void HomeModule(Facade& facade) { facade.provide<HomeController>("Home"); }

}  // namespace client
