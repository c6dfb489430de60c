#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "engine/base/Lifetime.h"

namespace client {

// Things that happen one after the other, in groups. Those of one group play side by side; the next
// begins when all of them have told that they are done. When nothing is left, `more` is asked for
// further groups; a false answer ends the timeline.
//
//   timeline.add(walk);
//   timeline.add({strike, dodge});
//   timeline.run();
class FightTimeline {
 public:
  using Done = std::function<void()>;
  // Plays something and calls `done` at its end, at once or later; only the first call counts.
  using Action = std::function<void(const Done& done)>;
  using Group = std::vector<Action>;

  std::function<bool()> more;
  std::function<void()> ended;

  void add(Group group) {
    if (!group.empty()) groups_.push_back(std::move(group));
  }
  void add(Action action) { groups_.push_back({std::move(action)}); }
  void run();
  // Nothing follows, and what still plays ends unheard. `ended` comes inside the call.
  void stop();

 private:
  void start(const Group& group);
  void end();

  std::deque<Group> groups_;
  std::size_t playing_ = 0;
  bool running_ = false;
  bool over_ = false;
  engine::Lifetime present_;  // of what plays now
};

}  // namespace client
