#pragma once

#include "client/core/Controller.h"
#include "client/home/HomeView.h"

namespace client {

class HomeController : public Controller {
 public:
  void initListeners() override;

 private:
  void showHomeView();
  void close() { home_.Close(); }
  // Refreshes the screen when it shows; whoever opens it later finds the newest anyway.
  template <void (HomeView::*refresh)()>
  void whenShown() {
    if (home_.isShow()) (home_.*refresh)();
  }

  HomeView home_;
};

}  // namespace client
