#pragma once

#include "client/events/Controller.h"
#include "client/pvp/PvpView.h"

namespace client {

class PvpController : public Controller {
 public:
  void initListeners() override;

 private:
  PvpView hall_;
};

}  // namespace client
