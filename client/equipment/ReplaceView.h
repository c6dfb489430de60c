#pragma once

#include "client/events/EquipmentEvents.h"
#include "client/layer/View.h"

namespace client {

// All pieces that a hero could wear in one place; a tap puts one on.
class ReplaceView : public View {
 public:
  ReplaceView();
  void update(const ReplacePiece& request);

 protected:
  void initUI() override;
};

}  // namespace client
