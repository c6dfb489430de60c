#include "client/hero/HeroController.h"
#include "client/hero/HeroProxy.h"

namespace client {

void HeroModule(Facade& facade) { facade.provide<HeroController, HeroProxy>("Hero"); }

}  // namespace client
