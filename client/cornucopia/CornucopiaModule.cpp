/*
 * Hands the bowls' controller and proxy to the facade together under one name.
 */
#include "client/cornucopia/CornucopiaController.h"
#include "client/cornucopia/CornucopiaProxy.h"
#include "client/events/Facade.h"

namespace client {

void CornucopiaModule(Facade& facade) {
  facade.provide<CornucopiaController, CornucopiaProxy>("Cornucopia");
}

}  // namespace client
