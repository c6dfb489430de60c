#pragma once

#include "client/events/ResourcePassRequests.h"
#include "client/layer/View.h"

namespace client {

// The five stages of a dungeon at one difficulty, as flags along a road. Each opens the next one.
class StageMapView : public View {
 public:
  StageMapView();

  void update(const DungeonLevel& where, const DungeonMap& map);
  void setStars(int stage, int stars);
  void win();  // the stage that was pressed last
  const DungeonLevel& where() const { return where_; }

 protected:
  void initUI() override;

 private:
  void draw();
  std::shared_ptr<Node> makeFlag(int stage);
  void press(int stage);
  int starsOf(int stage) const;
  bool isWon(int stage) const;
  int lastWon() const;
  bool isComplete() const;  // all stages have all stars
  void showBox() const;

  DungeonLevel where_;
  DungeonMap map_;
  int pressed_ = 0;  // stays when the map is loaded anew during a fight
};

}  // namespace client
