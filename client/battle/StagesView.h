#pragma once

#include <variant>
#include <vector>

#include "client/events/BattleEvents.h"
#include "client/layer/View.h"
#include "client/store/Campaign.h"

namespace client {

class ScrollItem;
class StageEntry;

// One chapter: its chests and open stages in a row, and above it what there is to know of the
// chosen stage. All of it is read from the store whenever something has changed.
class StagesView : public View {
 public:
  StagesView();
  void update(const ShowStages& ask);
  void refresh();        // a fight or a sweep may have changed any stage, and opened one
  void refreshChosen();  // it can be fought again
  void refreshChests();  // one has been claimed
  void showPower();
  // Once, when the chapter has been passed while the player was in it; whether it was now.
  bool celebrate();

 protected:
  void initUI() override;
  void dispose() override;

 private:
  using Entry = std::variant<StarChest, OpenStage>;
  void fill();
  void showEntry(ScrollItem& cell, const Entry& entry) const;
  void tapped(const ScrollItem& cell, const Entry& entry);
  void showWhole(const ScrollItem& cell);
  // The newest when there is no such stage. The list scrolls as far as it takes to show it.
  void choose(StageId stage);
  void mark(StageId stage);
  std::vector<OpenStage>::const_iterator findStage(StageId stage) const;
  std::shared_ptr<StageEntry> entryOf(StageId stage);
  void showStage(const OpenStage* stage);
  void enterInfo();
  bool isPassed() const;

  ChapterId chapter_;
  std::vector<OpenStage> stages_;
  StageId chosen_;
  bool awaitsPass_ = false;  // seen before its last stage was won
  std::shared_ptr<Node> left_, right_, drops_;
};

}  // namespace client
