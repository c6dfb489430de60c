#include "client/events/Facade.h"
#include "client/upgradestar/UpgradeStarController.h"
#include "client/upgradestar/UpgradeStarProxy.h"

namespace client {

void UpgradeStarModule(Facade& facade) {
  facade.provide<UpgradeStarController, UpgradeStarProxy>("UpgradeStar");
}

}  // namespace client
