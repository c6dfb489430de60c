#include "client/achievement/AchievementController.h"
#include "client/achievement/AchievementProxy.h"
#include "client/events/Facade.h"

namespace client {

void AchievementModule(Facade& facade) {
  facade.provide<AchievementController, AchievementProxy>("Achievement");
}

}  // namespace client
