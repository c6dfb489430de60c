#pragma once

#include "client/core/View.h"
#include "client/events/EquipmentEvents.h"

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
