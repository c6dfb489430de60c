#pragma once

#include "client/events/BattleEvents.h"
#include "client/layer/View.h"
#include "client/store/Items.h"

// Sweeping: how often a stage is to be fought without looking, and what that has brought.
namespace client {

class SweepChoiceView : public View {
 public:
  SweepChoiceView();
  void update(StageId stage);
  void refresh() { update(stage_); }  // there may be other attempts now

 protected:
  void initUI() override;

 private:
  void step(int by);
  void showTimes(int times);
  void confirm();

  StageId stage_;
  int needPower_ = 0;
  int attemptsLeft_ = 0;
  int times_ = 0;
};

class SweepResultView : public View {
 public:
  SweepResultView();
  void update(const Drop& drop);

 protected:
  void initUI() override;

 private:
  void showBar(std::int64_t gained);
};

}  // namespace client
