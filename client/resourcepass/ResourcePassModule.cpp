#include "client/resourcepass/ResourcePassController.h"
#include "client/resourcepass/ResourcePassProxy.h"

namespace client {

void ResourcePassModule(Facade& facade) {
  facade.provide<ResourcePassController, ResourcePassProxy>("ResourcePass");
}

}  // namespace client
