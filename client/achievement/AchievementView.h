#pragma once

#include "client/layer/View.h"

namespace client {

// What the player has done on his way and what he is nearest to, a card for each.
class AchievementView : public View {
 public:
  AchievementView();
  void update();
  void dropIn();  // the cards, one after the other

 protected:
  void initUI() override;
};

}  // namespace client
