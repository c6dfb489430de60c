#pragma once

#include "client/layer/View.h"
#include "client/store/Fights.h"

// How duels and fights of the expedition end: over the field on which they were fought, until the
// player touches the screen.
namespace client {

class DuelWonView : public View {
 public:
  DuelWonView();
  void update(const FightResultRecord& fight);
};

class DuelLostView : public View {  // or drawn
 public:
  DuelLostView();
  void update(const FightResultRecord& fight);
};

}  // namespace client
