#pragma once

#include "client/core/View.h"
#include "client/events/MeridianEvents.h"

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
