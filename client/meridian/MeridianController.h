#pragma once

#include "client/core/Controller.h"
#include "client/meridian/RemindView.h"

namespace client {

// Owns the screens about meridians, and the one that says what is lacking.
class MeridianController : public Controller {
 public:
  void initListeners() override;

 private:
  RemindView remind_;
};

}  // namespace client
