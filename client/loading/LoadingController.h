#pragma once

#include "client/events/Controller.h"
#include "client/events/LoadingEvents.h"
#include "client/layer/View.h"
#include "client/loading/WaitView.h"
#include "engine/graphics/PictureLoader.h"

namespace client {

// The bar between the start screens and the town. It stops at 90 % until the player's data have
// come.
class LoadingView : public View {
 public:
  LoadingView();
  void update();
  void goOn();
  // The player is busy with something else: nothing is late meanwhile.
  void hide();

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void tick();
  void waitForData();

  int percent_ = 0;
  bool waits_ = false;
  Timer patience_;
};

class LoadingController : public Controller {
 public:
  void initListeners() override;

 private:
  void showWaitView();
  void closeWaitView(const OpenDoors& doors);

  LoadingView loading_;
  WaitView wait_;
  engine::PictureLoader doors_;  // held for the run: they close the moment a fight begins
};

}  // namespace client
