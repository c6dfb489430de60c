#pragma once

#include "client/layer/View.h"

namespace client {

// A week of gifts at one glance, a card for each day.
class SevenDayView : public View {
 public:
  SevenDayView();
  void update();

 protected:
  void initUI() override;
};

}  // namespace client
