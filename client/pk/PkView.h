#pragma once

#include "client/layer/View.h"
#include "client/store/Ladder.h"

namespace client {

// The ladder: where the player stands, and whose place he may take.
class PkView : public View {
 public:
  PkView();
  void update(const std::vector<PkPlayerRecord>& rivals);
  void showRivals(std::vector<PkPlayerRecord> rivals);

 protected:
  void initUI() override;

 private:
  void showStanding();
};

}  // namespace client
