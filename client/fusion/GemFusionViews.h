#pragma once

#include "client/events/FusionRequests.h"
#include "client/layer/View.h"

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

// The gems of which the fusion takes four.
class GemPickerView : public View {
 public:
  GemPickerView();
  void update();

 protected:
  void initUI() override;

 private:
  void choose(GemId gem);
};

// Why so many gems of a kind cannot be fused; null when they can.
const char* whyNotFused(const StaticStoneRecord& gem);

}  // namespace client
