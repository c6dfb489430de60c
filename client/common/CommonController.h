#pragma once

#include "client/common/BoxView.h"
#include "client/events/Controller.h"

namespace client {

class CommonController : public Controller {
 public:
  void initListeners() override;

 private:
  BoxView box_;
};

}  // namespace client
