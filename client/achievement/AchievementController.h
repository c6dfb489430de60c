#pragma once

#include "client/achievement/AchievementView.h"
#include "client/achievement/FinishAchieveView.h"
#include "client/events/AchievementEvents.h"
#include "client/events/Controller.h"

namespace client {

class AchievementController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void load();
  void reload();
  void claim(const ClaimAchievement& ask);

  AchievementView page_;
  FinishAchieveView banner_;
};

}  // namespace client
