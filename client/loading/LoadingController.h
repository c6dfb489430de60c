#pragma once

#include "client/core/Controller.h"
#include "client/core/View.h"
#include "client/loading/LoadingEvents.h"

namespace client {

// The bar between the start screens and the town. It stops at 90 % until the player's data have
// come.
class LoadingView : public View {
 public:
  LoadingView();
  void update();
  void goOn();

 protected:
  void initUI() override;
  void dispose() override { ticker_.stop(); }

 private:
  void tick();

  int percent_ = 0;
  bool waits_ = false;
  Timer ticker_;
};

class LoadingController : public Controller {
 public:
  void initListeners() override;

 private:
  void showLoadingView();
  void hideLoading();
  void goOn();

  LoadingView loading_;
};

}  // namespace client
