#pragma once

#include "client/events/Controller.h"
#include "client/events/UpgradeStarRequests.h"
#include "client/upgradestar/UpgradeStarView.h"

namespace client {

// Raises the stars of heroes who fight.
class UpgradeStarController : public Controller {
 public:
  void initListeners() override;

 private:
  void show(const WireId& hero);
  void swallow(const RaiseStar& ask);
  void breakThrough(const RaiseStar& ask);
  void used(const RaiseStar& ask);

  UpgradeStarView view_;
};

}  // namespace client
