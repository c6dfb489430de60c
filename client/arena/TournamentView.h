#pragma once

#include "client/layer/View.h"

namespace client {

// The daily tournament: what its present phase shows, below the time and what comes next.
class TournamentView : public View {
 public:
  TournamentView();
  void update();
  void showMessage();

 protected:
  void initUI() override;

 private:
  void showPhase();
  void showTimeLeft();
};

}  // namespace client
