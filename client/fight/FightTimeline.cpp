#include "client/fight/FightTimeline.h"

#include <memory>
#include <utility>

#include "engine/base/Guard.h"

namespace client {

// A loop, not calls within calls: a long report may hold many acts that show nothing.
void FightTimeline::run() {
  if (over_ || std::exchange(running_, true)) return;
  while (playing_ == 0 && !over_) {
    bool further = !groups_.empty();
    if (!further && more) engine::guarded("fight", [&] { further = more(); });
    if (!further) {
      running_ = false;
      return end();
    }
    if (groups_.empty()) continue;  // an act that shows nothing
    const Group group = std::move(groups_.front());
    groups_.pop_front();
    start(group);
  }
  running_ = false;
}

void FightTimeline::start(const Group& group) {
  playing_ = group.size();
  for (const Action& action : group) {
    if (over_) return;
    const Done done = present_.bind([this, told = std::make_shared<bool>(false)] {
      if (std::exchange(*told, true)) return;
      if (--playing_ == 0) run();
    });
    // One that fails is done: a fight never stands still for a picture.
    if (!engine::guarded("fight action", action, done)) done();
  }
}

void FightTimeline::stop() {
  if (over_) return;
  present_.renew();
  groups_.clear();
  end();
}

void FightTimeline::end() {
  over_ = true;
  // It may end the timeline's own life.
  if (const auto told = ended) told();
}

}  // namespace client
