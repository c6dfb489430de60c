#pragma once

#include "client/layer/View.h"
#include "client/store/Ladder.h"

namespace client {

// The first on the ladder, and where the player stands.
class RankView : public View {
 public:
  RankView();
  void update(std::vector<PkPlayerRecord> best);
};

// What each place brings at midnight.
class PkRewardListView : public View {
 public:
  PkRewardListView();
  void update();
};

// One more challenge, for ingots.
class PkBuyChanceView : public View {
 public:
  PkBuyChanceView();
  void update();
};

}  // namespace client
