#pragma once

#include "client/layer/View.h"

namespace client {

// The market: what one may buy for ingots or copper, and how much of both one has.
class MallView : public View {
 public:
  MallView();
  void showMoney();
  void showGoods();

 protected:
  void initUI() override;
};

}  // namespace client
