#pragma once

#include "client/events/Controller.h"
#include "client/events/MeridianRequests.h"
#include "client/meridian/MeridianView.h"
#include "client/meridian/RemindView.h"
#include "client/meridian/SunStoneView.h"

namespace client {

// Owns the screens about meridians, and the one that says what is lacking.
class MeridianController : public Controller {
 public:
  void initListeners() override;

 private:
  void show(const WireId& hero);
  void load(const WireId& hero);
  void loggedIn();
  void open(const TrainMeridian& ask);
  void raise(const TrainMeridian& ask);

  MeridianView view_;
  SunStoneView stone_;
  RemindView remind_;
  bool loaded_ = false;  // the nodes of the one who plays now
};

}  // namespace client
