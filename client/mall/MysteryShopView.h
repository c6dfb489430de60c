#pragma once

#include "client/layer/TokenShopView.h"

namespace client {

// The mystery shop, a page of the market. Who has too few tokens may pay in ingots, and for ingots
// there is something great among the next offers.
class MysteryShopView : public TokenShopView {
 public:
  MysteryShopView();

 protected:
  void initUI() override;
  void show(const MysteryMallRecord& shop) override;
  void tellTooFew(const MysteryMallItemRecord& offer) override;
};

}  // namespace client
