#pragma once

#include "client/components/FormationPlaces.h"
#include "client/layer/View.h"
#include "client/tables/ContestRows.h"

namespace client {

// Line-ups that have proved themselves: who stands where, and why.
class LineUpsView : public View {
 public:
  LineUpsView();

 protected:
  void initUI() override;

 private:
  void showLineUp(int id);
  void choose(int place);

  std::vector<const StaticBestTeamRecord*> heroes_;
  std::shared_ptr<FormationPlaces> places_;
};

}  // namespace client
