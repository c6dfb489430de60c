#pragma once

#include "client/layer/View.h"
#include "client/store/Fights.h"

namespace client {

// The end of a fight that was won, in the campaign or in a dungeon of resources: stars, rewards and
// what they do for the player's level. The fight lies under it until the player leaves.
class WinView : public View {
 public:
  WinView();
  void update(const FightResultRecord& fight);

 protected:
  void initUI() override;

 private:
  void remember() const;
  void showRewards();
  void open();
  double addStars();  // each gives the second at which it has ended
  double fillBar(double from);
  void leave();
  void askForGuide() const;
  void remindOfBags() const;
  bool hasGainedLevel() const { return result_.dropList && result_.dropList->levels > 0; }

  FightResultRecord result_;
};

}  // namespace client
