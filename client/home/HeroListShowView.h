#pragma once

#include <vector>

#include "client/components/HeroPlayer.h"
#include "client/layer/View.h"
#include "client/store/Heroes.h"

namespace client {

// The heroes of the formation as large pictures, one after the other. A tap leads to the formation,
// a swipe to the right brings the next one at once. Nothing in the game opens it yet.
class HeroListShowView : public View {
 public:
  HeroListShowView();
  void update();

 private:
  std::shared_ptr<HeroTake> take(Vec2 at) const;  // of whoever's turn it is
  void stand();
  void turn();
  void touched(const Touch& touch);

  std::vector<HeroRecord> heroes_;
  std::size_t shown_ = 0;
};

}  // namespace client
