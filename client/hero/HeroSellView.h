#pragma once

#include <vector>

#include "client/layer/View.h"
#include "client/store/Heroes.h"

namespace client {

// Heroes who don't fight: those whom the player ticks are dismantled for the mystery shop's tokens.
class HeroSellView : public View {
 public:
  HeroSellView();
  void update();

 protected:
  void initUI() override;

 private:
  void toggle(const WireId& hero);
  void showTotal();
  void sell();

  std::vector<WireId> chosen_;  // in the order of the ticks
};

}  // namespace client
