#pragma once

#include "client/layer/View.h"

namespace client {

// All dungeons on one map. A touch chooses the one where it begins; some are still to come.
class DungeonsMapView : public View {
 public:
  DungeonsMapView();

 protected:
  void initUI() override;

 private:
  void enter(int area) const;

  int weekday_ = 0;  // when it was opened
};

}  // namespace client
