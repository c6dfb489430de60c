#pragma once

#include "client/layer/View.h"
#include "client/store/Campaign.h"

namespace client {

// An older way into a stage: what it takes and gives, and fights for one, two or three stars. No
// button leads to it.
class StageInfoView : public View {
 public:
  StageInfoView();
  void update(const OpenStage& stage);

 protected:
  void initUI() override;

 private:
  void showDrops(StageId stage);
  void fight(const OpenStage& stage, int stars);
};

}  // namespace client
