#pragma once

#include "client/events/PKRankRequests.h"
#include "client/layer/View.h"

namespace client {

// One more duel, for ingots: each costs more than the one before.
class BuyDuelsView : public View {
 public:
  BuyDuelsView();
  void update();
};

// What streaks and victories have brought, to be claimed.
class DuelRewardsView : public View {
 public:
  DuelRewardsView();
  void update();
};

// What a claimed gift held.
class DuelGiftView : public View {
 public:
  DuelGiftView();
  void update(const std::vector<ItemRef>& gift);
};

// Whom the player has fought, and how it ended.
class DuelHistoryView : public View {
 public:
  DuelHistoryView();
  void update();

 protected:
  void initUI() override;

 private:
  void showLines();
};

// Who has won most often in a row.
class StreakRankingView : public View {
 public:
  StreakRankingView();
  void update(const OwnStreak& own);

 protected:
  void initUI() override;
};

}  // namespace client
