#pragma once

#include "client/events/ResourcePassEvents.h"
#include "client/layer/View.h"

namespace client {

// What the box of a dungeon holds. It opens by itself when the last stage is won with all stars.
class DungeonBoxView : public View {
 public:
  DungeonBoxView();
  void update(const ShowDungeonBox& box);

 protected:
  void initUI() override;
};

}  // namespace client
