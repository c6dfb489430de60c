#pragma once

#include "client/events/RankListEvents.h"
#include "client/layer/View.h"

namespace client {

// Who is best at what: the boards at the left, the chosen one at the right.
class RankListView : public View {
 public:
  RankListView();
  void update(RankType type);

 protected:
  void initUI() override;

 private:
  void choose(RankType type);
};

}  // namespace client
