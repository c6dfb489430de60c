#pragma once

#include "client/layer/View.h"

namespace client {

// The kinds of dungeons, side by side. Those that the player's level does not open yet are grey.
class DungeonsView : public View {
 public:
  DungeonsView();

 protected:
  void initUI() override;
};

}  // namespace client
