#pragma once

#include "client/layer/View.h"

namespace client {

// The march on a long map: camps that are beaten, the one where the enemy waits, and fog before
// whatever comes. Beside each camp stands its box.
class ExpeditionView : public View {
 public:
  ExpeditionView();

  void update();
  void removeCover();  // a reset has been answered

 protected:
  void initUI() override;

 private:
  void showMap();
  void showResets();
  void reset();
  void beginAnew();
};

}  // namespace client
