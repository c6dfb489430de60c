#pragma once

#include "client/events/Controller.h"
#include "client/events/SevenDayEvents.h"
#include "client/sevenday/SevenDayView.h"

namespace client {

class SevenDayController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void claim(const ClaimDay& ask);
  void refresh();

  SevenDayView week_;
};

}  // namespace client
