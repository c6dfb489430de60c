#include "client/guide/GuideController.h"

namespace client {

void GuideModule(Facade& facade) { facade.provide<GuideController>("Guide"); }

}  // namespace client
