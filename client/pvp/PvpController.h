#pragma once

#include "client/core/Controller.h"
#include "client/pvp/PvpView.h"

namespace client {

class PvpController : public Controller {
 public:
  void initListeners() override;

 private:
  PvpView hall_;
};

}  // namespace client
