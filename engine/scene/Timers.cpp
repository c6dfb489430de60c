/*
 * Calls functions after a delay or at intervals as step hands out time. The list here and the
 * Timer given to the caller share one State: stopping sets a flag in it, and the next step drops
 * it from the list. beginTick has to come before step, since a timer born in the current tick is
 * passed over.
 */
#include "engine/scene/Timers.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Guard.h"

namespace engine {

struct Timer::State {
  double interval = 0;
  double elapsed = 0;    // towards the next call
  double sinceCall = 0;  // since the last one
  long born = 0;
  bool repeats = false;
  bool stopped = false;
  std::function<void(double)> callback;
};

Timer& Timer::operator=(Timer&& other) noexcept {
  if (this != &other) {
    // The timer held so far ends here; merely overwriting the pointer would let it run on.
    stop();
    state_ = std::move(other.state_);
  }
  return *this;
}

void Timer::stop() {
  if (state_) state_->stopped = true;
  state_.reset();
}

bool Timer::running() const { return state_ && !state_->stopped; }

Timer Timers::start(double interval, bool repeats, std::function<void(double)> callback) {
  auto state = std::make_shared<Timer::State>();
  state->interval = interval;
  state->repeats = repeats;
  state->born = tick_;
  state->callback = std::move(callback);
  timers_.push_back(state);
  return Timer(std::move(state));
}

Timer Timers::every(double interval, std::function<void(double)> callback) {
  return start(interval, true, std::move(callback));
}

Timer Timers::after(double delay, std::function<void()> callback) {
  return start(delay, false, [callback = std::move(callback)](double) { callback(); });
}

void Timers::step(double dt) {
  // Timers that callbacks start land behind this count.
  const std::size_t present = timers_.size();
  for (std::size_t i = 0; i < present; ++i) {
    const auto timer = timers_[i];  // callbacks may start timers, and so move the list
    if (timer->stopped || timer->born == tick_) continue;
    timer->elapsed += dt;
    timer->sinceCall += dt;
    const bool everyTickOnly = timer->repeats && timer->interval <= everyTick + tolerance;
    if (!everyTickOnly && timer->elapsed + tolerance < timer->interval) continue;
    // With an interval of 0.1 and 0.35 elapsed there is one call, and 0.05 is kept. The max turns
    // the slightly negative difference that the tolerance allows into 0.
    if (timer->repeats) {
      // The remainder counts towards the next call, but what was missed is not made up for.
      timer->elapsed = everyTickOnly ? 0
                                     : std::fmod(std::max(0.0, timer->elapsed - timer->interval),
                                                 timer->interval);
    } else {
      // Set before the call, so running() is already false inside the callback.
      timer->stopped = true;
    }
    guarded("timer", timer->callback, std::exchange(timer->sinceCall, 0));
  }
  // Removal waits until the loop is over, so its indices stay right.
  std::erase_if(timers_, [](const auto& timer) { return timer->stopped; });
}

std::size_t Timers::count() const {
  return std::count_if(timers_.begin(), timers_.end(),
                       [](const auto& timer) { return !timer->stopped; });
}

}  // namespace engine
