#pragma once

#include "client/layer/View.h"

namespace client {

// The shop's page about VIP levels: one swipes through what they bring.
class MallVipView : public View {
 public:
  MallVipView();
  void update();
  void refresh();  // the player may have come further; the level that he reads of stays
  void showGiftState();

 protected:
  void initUI() override;

 private:
  void showProgress();
  void showLevels();
  void showGift();
};

}  // namespace client
