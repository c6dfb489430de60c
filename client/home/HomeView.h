#pragma once

#include "client/home/Badges.h"
#include "client/layer/View.h"

namespace client {

// The town to which the player returns between all features: a header with what he has, buildings
// that scroll sideways, a row of buttons on top and two bars that slide out of the corner.
class HomeView : public View {
 public:
  HomeView();

  void update();
  void showBadges();
  void refreshMailStatus();
  void receiveGiftRemind();
  void remindMessage();

  // For the tutorial: slides the bars out, and the town by a distance towards its right end.
  void popupButton() { slideBars(true); }
  void recoverButton() { slideBars(false); }
  void setViewPos(float distance);
  void showHouse(const int& picture);  // slides it into the window

 protected:
  void initUI() override;

 private:
  void openDoors();  // those that the player's level opens
  void slideBars(bool out);
  void light(Badge badge, bool lit);

  Badges badges_;
  int level_ = 0;  // for which the doors stand
};

}  // namespace client
