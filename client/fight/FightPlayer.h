#pragma once

#include <functional>
#include <memory>

#include "client/fight/FightField.h"
#include "client/fight/FightTimeline.h"

namespace client {

// Plays one wave on a field: a cursor over the acts of its report, which become groups of actions
// one act at a time.
class FightPlayer {
 public:
  FightPlayer(FightField& field, std::shared_ptr<const FightReport> report);

  std::function<void()> whenRound;
  std::function<void()> whenEnded;  // may end the player's own life

  // Before and after the acts come what tells a story and opens the fight.
  void start(const std::vector<FightTimeline::Action>& before = {},
             const std::vector<FightTimeline::Action>& after = {});
  // Nothing more is played and all stand as the report leaves them. What is told after the acts is
  // told to its end.
  void skip();

 private:
  bool playNext();
  void play(const FightActRecord& act);
  FightTimeline::Group changes(const FightActRecord& act, FightTrigger trigger) const;
  FightTimeline::Group deaths(const FightActRecord& act) const;
  void settle();

  FightField& field_;
  std::shared_ptr<const FightReport> report_;
  std::size_t next_ = 0;  // act
  std::vector<FightTimeline::Action> after_;
  FightTimeline timeline_;
};

}  // namespace client
