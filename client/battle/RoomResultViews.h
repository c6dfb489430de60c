#pragma once

#include "client/layer/View.h"
#include "client/store/Fights.h"

// The ends of fights in the training room and the treasury. A touch leads back to the room.
namespace client {

class RoomWinView : public View {
 public:
  RoomWinView();
  void update(const FightResultRecord& fight);

 private:
  void showWon(const FightResultRecord& fight);
  void open();

  std::shared_ptr<Node> won_;
};

// Lost, or a draw.
class RoomLossView : public View {
 public:
  RoomLossView();
  void update(const FightResultRecord& fight);

 private:
  void raiseFrame();
  void drop(const char* name, double delaySeconds);
};

}  // namespace client
