#pragma once

#include "client/events/Controller.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/everydaytask/EverydaytaskView.h"

namespace client {

class EverydaytaskController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void load();
  void claim(const ClaimTask& ask);
  void eat(const Meal& meal);
  void claimed();

  EverydaytaskView tasks_;
};

}  // namespace client
