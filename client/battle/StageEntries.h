#pragma once

#include "client/components/Tabs.h"
#include "client/events/BattleEvents.h"
#include "client/store/Campaign.h"

// What stands in a chapter's list: its two chests, and after them its stages. Both count from the
// lower left corner of their cell.
namespace client {

// How many stars of the chapter open it.
int starsFor(ChapterId chapter, StarChest chest);

class ChestEntry : public Node {
 public:
  ChestEntry(ChapterId chapter, StarChest chest);
  void update();  // it has been earned, or claimed

 private:
  ChapterId chapter_;
  StarChest chest_;
  std::shared_ptr<Node> state_;
};

// A stage. The chosen one stands higher and has its buttons: to fight, to sweep, and to begin anew
// when all attempts are used up.
class StageEntry : public Node {
 public:
  explicit StageEntry(const OpenStage& stage);

  const OpenStage& stage() const { return stage_; }
  bool isAbovePlayer() const;  // his level does not suffice
  void tellLevel() const;
  void choose(bool chosen);
  void update(const OpenStage& stage);  // its attempts have changed

 private:
  enum Face { fight = 1, tooHigh = 2, reset = 3 };
  void addControls();
  void startFight() const;
  void openSweep() const;
  void offerReset() const;

  OpenStage stage_;
  std::shared_ptr<Node> frame_, face_;
  std::shared_ptr<Node> ground_, controls_;  // the chosen one's
  std::shared_ptr<VarButton> fight_, sweep_;
  std::shared_ptr<StrokeLabel> attempts_;
};

}  // namespace client
