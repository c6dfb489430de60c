#include "client/setting/SettingController.h"

namespace client {

void SettingModule(Facade& facade) { facade.provide<SettingController, SettingProxy>("Setting"); }

}  // namespace client
