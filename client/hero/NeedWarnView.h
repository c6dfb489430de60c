#pragma once

#include "client/layer/View.h"

namespace client {

// Says that martial souls are lacking, with two places where they are won.
class NeedWarnView : public View {
 public:
  NeedWarnView();

 protected:
  void initUI() override;
};

}  // namespace client
