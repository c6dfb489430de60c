#pragma once

#include "client/layer/View.h"

namespace client {

// What each VIP level brings, how far the player is, and his gift of the day.
class VipView : public View {
 public:
  VipView();
  void update();
  void refresh();  // the player may have come further; the level that he reads of stays
  void showGiftState();

 protected:
  void initUI() override;

 private:
  void showProgress();
  void showGift();
  void turn(int levels);

  int shownLevel_ = 0;
};

}  // namespace client
