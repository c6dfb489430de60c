#pragma once

#include "client/events/ResourcePassRequests.h"
#include "client/events/WarnEvents.h"
#include "client/layer/View.h"

namespace client {

class ScrollItem;

// The four difficulties of a dungeon, and how often it may still be entered today.
class DifficultyView : public View {
 public:
  DifficultyView();

  void update(int dungeon, const DungeonEntry& entry);
  void showBought(int limit, int price);
  int dungeon() const { return dungeon_; }

 protected:
  void initUI() override;

 private:
  void showRow(ScrollItem& row, int difficulty);
  void showAttempts();
  bool hasBegun(int difficulty) const;
  void enter(int difficulty);
  void offerMore();
  void offerAttempt(ConsumeWarnRecord question) const;
  void buy() const;

  int dungeon_ = 0;
  DungeonEntry entry_;
};

}  // namespace client
