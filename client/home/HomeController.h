#pragma once

#include "client/events/Controller.h"
#include "client/home/HomeView.h"

namespace client {

class HomeController : public Controller {
 public:
  void initListeners() override;

 private:
  void showHomeView();

  HomeView home_;
};

}  // namespace client
