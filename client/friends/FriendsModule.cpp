#include "client/events/Facade.h"
#include "client/friends/FriendsController.h"
#include "client/friends/FriendsProxy.h"

namespace client {

void FriendsModule(Facade& facade) { facade.provide<FriendsController, FriendsProxy>("Friends"); }

}  // namespace client
