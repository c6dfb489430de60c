#pragma once

#include "client/layer/View.h"

namespace client {

// The duel arena: one opponent at a time, and what the player's streak has come to.
class DuelView : public View {
 public:
  DuelView();
  void update();
  void updateForRefresh();  // another opponent comes
  void updateForBuyTime();
  void refreshCurrency();  // and whether a gift waits

 protected:
  void initUI() override;

 private:
  void showHimself();
  void showGoals();
  void showWhetherSomebodyIsThere(bool there);
  void showOpponent();
};

}  // namespace client
