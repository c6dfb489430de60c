#include "client/core/Modules.h"

#include "client/common/CommonController.h"
#include "client/core/Facade.h"
#include "client/equipment/EquipmentController.h"
#include "client/fight/FightController.h"
#include "client/fight/FightProxy.h"
#include "client/hero/HeroController.h"
#include "client/hero/HeroProxy.h"
#include "client/home/HomeController.h"
#include "client/loading/LoadingController.h"
#include "client/login/LoginController.h"
#include "client/setting/SettingController.h"
#include "client/system/SystemController.h"
#include "client/user/UserController.h"
#include "client/user/UserProxy.h"
#include "client/warn/WarnController.h"

namespace client {
namespace {

template <class Kind, class Base>
std::unique_ptr<Base> make() {
  return std::make_unique<Kind>();
}

}  // namespace

void provideModules(Facade& facade) {
  facade.provide("Common", {.controller = make<CommonController, Controller>});
  facade.provide("Equipment", {.controller = make<EquipmentController, Controller>});
  facade.provide("Fight", {.controller = make<FightController, Controller>,
                           .proxy = make<FightProxy, Proxy>});
  facade.provide("Hero",
                 {.controller = make<HeroController, Controller>, .proxy = make<HeroProxy, Proxy>});
  facade.provide("Home", {.controller = make<HomeController, Controller>});
  facade.provide("Loading", {.controller = make<LoadingController, Controller>});
  facade.provide("Login", {.controller = make<LoginController, Controller>});
  facade.provide("Setting", {.controller = make<SettingController, Controller>,
                             .proxy = make<SettingProxy, Proxy>});
  facade.provide("System", {.controller = make<SystemController, Controller>,
                            .proxy = make<SystemProxy, Proxy>});
  facade.provide("User",
                 {.controller = make<UserController, Controller>, .proxy = make<UserProxy, Proxy>});
  facade.provide("Warn", {.controller = make<WarnController, Controller>});
}

}  // namespace client
