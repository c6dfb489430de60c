#include "client/user/UserController.h"
#include "client/user/UserProxy.h"

namespace client {

void UserModule(Facade& facade) { facade.provide<UserController, UserProxy>("User"); }

}  // namespace client
