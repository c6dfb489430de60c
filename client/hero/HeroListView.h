#pragma once

#include "client/layer/View.h"

namespace client {

// All heroes that the player holds, and how much room is left for more.
class HeroListView : public View {
 public:
  HeroListView();
  void update();

 protected:
  void initUI() override;
};

}  // namespace client
