#pragma once

#include "client/core/View.h"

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
