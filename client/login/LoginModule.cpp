#include "client/login/LoginController.h"

namespace client {

void LoginModule(Facade& facade) { facade.provide<LoginController>("Login"); }

}  // namespace client
