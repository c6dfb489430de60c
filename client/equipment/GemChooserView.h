#pragma once

#include "client/events/EquipmentEvents.h"
#include "client/layer/View.h"
#include "client/store/Bag.h"

namespace client {

// Stands beside the details of a piece while one of its sockets is chosen: the player's gems, to be
// set there, and a way to take out the one that is in it.
class GemChooserView : public View {
 public:
  GemChooserView();
  void update(const ChooseGem& choice);
  void refresh();  // the gem has been set, or taken out

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void set(GemId gem);
  void takeOut();

  ChooseGem choice_;
};

}  // namespace client
