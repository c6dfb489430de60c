#pragma once

#include "client/events/ResourcePassEvents.h"
#include "client/layer/View.h"

namespace client {

// A stage before its fight: how many stars it has, what each number of them brings, and more of
// them for ingots.
class StageStarsView : public View {
 public:
  StageStarsView();

  void update(const DungeonStage& at, int stars);
  void showNew(int stars);  // after more of them were asked for

 protected:
  void initUI() override;

 private:
  void draw();
  void drawRewards();
  void askFor(const Event<DungeonStage>& more);
  void challenge();
  void fight(bool withAllStars);

  DungeonStage at_;
  int stars_ = 1;
};

}  // namespace client
