#pragma once

#include "client/events/EverydaytaskEvents.h"
#include "client/layer/View.h"

namespace client {

// What the day asks for, what it brings, and the way there.
class EverydaytaskView : public View {
 public:
  EverydaytaskView();
  void update();

 protected:
  void initUI() override;

 private:
  Meal served_ = Meal::none;  // as the rows show it
  int first_ = 0;             // the task on top
};

}  // namespace client
