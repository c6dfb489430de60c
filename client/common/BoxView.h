#pragma once

#include "client/layer/View.h"
#include "client/store/Items.h"

namespace client {

// A row of things that the player has received.
class BoxView : public View {
 public:
  BoxView();
  void update(const std::vector<ItemView>& items);

 protected:
  void initUI() override;
};

}  // namespace client
