#pragma once

#include "client/events/MeridianEvents.h"
#include "client/layer/View.h"

namespace client {

// Says what the player lacks, and leads to where he gets it.
class RemindView : public View {
 public:
  RemindView();
  void update(const ShowShortage& shortage);

 protected:
  void initUI() override;

 private:
  ShowShortage shortage_;
};

}  // namespace client
