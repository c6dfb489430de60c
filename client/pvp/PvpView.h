#pragma once

#include "client/events/PvpEvents.h"
#include "client/layer/View.h"

namespace client {

// The hall that leads to all contests: a gate for each, closed until the player's level opens it.
class PvpView : public View {
 public:
  PvpView();
  void update(const ShowContests& ask);

 protected:
  void initUI() override;
};

}  // namespace client
