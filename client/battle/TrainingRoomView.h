#pragma once

#include <string>

#include "client/events/BattleEvents.h"
#include "client/layer/View.h"

namespace client {

// The next fight in a room: whom or what it is about, and what it costs.
struct TrainRoomAttempt {
  int challengeTimes = 0;  // fought today
  int freeTimes = 0;       // of them without a price, each day
  int canBuyTimes = 0;     // more that can be had
  int gold = 0;            // ingots for the next one, reduced; 0: none
  int gain = 0;            // martial souls, or copper
  WaveId forcesId;
  int modelId = 0;  // of the monster
  int color = 0;    // quality of the monster, or of the chest
  std::string monsterName;
  bool festival = false;  // moon cakes are given too

  bool usedUp() const { return canBuyTimes == 0 && challengeTimes >= 3; }
};

// The training room with its monster, or the treasury with its chest: one screen with two faces. No
// button leads to it.
class TrainingRoomView : public View {
 public:
  TrainingRoomView();
  void setNextData(TrainRoomAttempt next) { next_ = std::move(next); }
  void update(TrainingRoom room);

 protected:
  void initUI() override;
  void dispose() override { target_.reset(); }

 private:
  void showPictures();
  void showFigures();
  void showFestival();
  void showTarget();
  void addMonster();
  void addChest();
  void ask();
  void fight() const;

  TrainRoomAttempt next_;
  TrainingRoom room_ = TrainingRoom::none;
  std::shared_ptr<Node> target_;
};

}  // namespace client
