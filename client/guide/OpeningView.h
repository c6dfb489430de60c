#pragma once

#include "client/layer/View.h"

namespace client {

// What a new player sees before he chooses a name: a city, a desk at night where history is
// copied, eyes that fall shut, and the fight into which he wakes. It takes a minute and a half and
// cannot be hurried; only the words spoken in the fight wait for taps.
class OpeningView : public View {
 public:
  OpeningView();
  void play();

 protected:
  void initUI() override;
  void dispose() override;

 private:
  struct Fade {
    double wait = 0, in = 1, hold = 1, out = 1;
    double duration() const { return wait + in + hold + out; }
  };
  std::shared_ptr<Node> fade(std::shared_ptr<Node> node, int z, const Fade& times);
  void caption(int number, Vec2 at, const Fade& times, int z = 5);

  void showCity();
  void showDesk();
  void closeEyes();
  void wakeInFight();
  void askName();
};

}  // namespace client
