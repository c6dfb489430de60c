#pragma once

#include "client/layer/View.h"
#include "client/tables/Ids.h"

namespace client {

// Fuses four gems of a kind into one of its next level.
class GemFusionView : public View {
 public:
  GemFusionView();
  void addStone(const GemId& gem);
  void succeeded(GemId made);
  void refresh();  // what the player holds has changed

 protected:
  void initUI() override;

 private:
  void fuse();
  void fillSlots();
  void emptySlots();

  GemId gem_;
};

}  // namespace client
