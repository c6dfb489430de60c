#pragma once

#include "client/layer/View.h"
#include "client/store/Shop.h"

namespace client {

// How many of one good to buy, and what they cost.
class MallPopupView : public View {
 public:
  MallPopupView();
  void update(int good);
  // As many as money, room, what is left and the VIP level allow.
  static int buyMaxNum(const ProductRecord& good);

 protected:
  void initUI() override;

 private:
  void choose(int count);
  void buy();

  ProductRecord good_;
  int count_ = 1;
  int most_ = 0;
};

}  // namespace client
