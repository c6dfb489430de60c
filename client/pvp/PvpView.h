#pragma once

#include "client/core/View.h"

namespace client {

// The hall that leads to all contests: a gate for each, closed until the player's level opens it.
class PvpView : public View {
 public:
  PvpView();
  void update();

 protected:
  void initUI() override;
};

}  // namespace client
