#pragma once

#include <deque>
#include <memory>

#include "client/events/FightEvents.h"
#include "client/events/FightRequests.h"
#include "client/fight/FightLogic.h"
#include "client/layer/View.h"

namespace client {

// The dialog on which every fight plays that a feature asks for or the server pushes. It asks for
// the waves one after the other and leads to the dialog that tells how the last one ended. The full
// screen below is hidden meanwhile.
class FightView : public View {
 public:
  FightView();

  // Whether it can be asked for at all; the log tells what is wrong with it.
  static bool canBegin(const FightInfo& fight);
  void update(const FightInfo& fight);
  void startPushFight(const FightResultRecord& fight);

  bool isFighting() const { return fighting_; }
  void goNext();
  void ask(const FightRequestRecord& wave);
  FightLogic* logic() const { return logic_.get(); }

 protected:
  void dispose() override;

 private:
  void begin(const FightInfo& fight);
  void askOnceBack(const FightRequestRecord& wave);
  void startFight(const FightResultRecord& wave);
  bool hasNext() const;
  void showResult();
  void end();

  FightInfo info_;
  std::deque<WireId> targets_;  // not fought yet
  FightResultRecord result_;    // of the latest wave
  std::shared_ptr<FightLogic> logic_;
  bool fighting_ = false;
  bool covers_ = false;  // the full screen is hidden, and the fight's music plays
  Listening back_;       // while the line is cut between two waves
};

}  // namespace client
