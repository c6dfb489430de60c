#pragma once

#include "client/layer/View.h"
#include "client/store/Items.h"

namespace client {

// What the player has just got, in a row. It opens only when there is something to show.
class RewardView : public View {
 public:
  RewardView();

  void show(const Drop& drop);

 protected:
  void initUI() override;
};

}  // namespace client
