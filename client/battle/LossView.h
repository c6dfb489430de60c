#pragma once

#include "client/layer/View.h"
#include "client/store/Fights.h"

namespace client {

// The end of a fight that was not won, with four ways to grow stronger.
class LossView : public View {
 public:
  LossView();
  void update(const FightResultRecord& fight);

 protected:
  void initUI() override;

 private:
  void tellLoss();
  void tellDraw();
  void leave();
};

}  // namespace client
