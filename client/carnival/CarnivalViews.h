#pragma once

#include "client/events/CarnivalEvents.h"
#include "client/layer/View.h"

namespace client {

// A gift for every few levels.
class CarnivalView : public View {
 public:
  CarnivalView();
  void update();

 protected:
  void initUI() override;
};

// Asks how to reach the player, before the first gift or prize.
class FormView : public View {
 public:
  FormView();

 protected:
  void initUI() override;
};

}  // namespace client
