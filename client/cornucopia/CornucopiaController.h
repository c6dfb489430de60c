/*
 * Holds the bowls' view as a member, so the view lives exactly as long as its controller.
 */
#pragma once

#include "client/cornucopia/CornucopiaView.h"
#include "client/events/Controller.h"

namespace client {

class CornucopiaController : public Controller {
 public:
  void initListeners() override;

 private:
  void showCornucopiaView();
  void openBowl(const OpenBowl& ask);

  CornucopiaView view_;
};

}  // namespace client
