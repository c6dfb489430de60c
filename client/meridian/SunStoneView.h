#pragma once

#include "client/layer/View.h"

namespace client {

// The stone in the middle of the meridians: what it would give, or gives already.
class SunStoneView : public View {
 public:
  SunStoneView();
  void update(bool open);

 protected:
  void initUI() override;
};

}  // namespace client
