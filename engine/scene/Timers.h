#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace engine {

// Holds a running timer; the timer ends with it. Ending a timer that has ended does no harm.
class Timer {
 public:
  Timer() = default;
  Timer(Timer&&) = default;
  Timer& operator=(Timer&& other) noexcept;
  ~Timer() { stop(); }

  void stop();
  bool running() const;
  // Lets the timer run on by itself, until it is done or the game ends.
  void letGo() { state_.reset(); }

 private:
  friend class Timers;
  struct State;
  explicit Timer(std::shared_ptr<State> state) : state_(std::move(state)) {}

  std::shared_ptr<State> state_;
};

// Work at a later time, bound to no node. A timer gets its first time in the tick after the one
// that started it, so a timer, an action and a movement of equal length that start together end
// together.
class Timers {
 public:
  static constexpr double everyTick = 1.0 / 30;
  // Times that differ by less are the same moment, for all that moves: 0.2 s are six ticks of 1/30.
  static constexpr double tolerance = 1e-4;

  // Calls at most once a tick and never catches up. An interval of 1/30 or less means every tick,
  // however long it takes; longer ones keep their remainder. The callback gets the time since it
  // last ran.
  [[nodiscard]] Timer every(double interval, std::function<void(double)> callback);
  // Once; with a delay of 0 in the next tick.
  [[nodiscard]] Timer after(double delay, std::function<void()> callback);

  // Opens a tick: what is started from now on waits for the next one.
  void beginTick() { ++tick_; }
  long tick() const { return tick_; }
  void step(double dt);
  std::size_t count() const;

 private:
  Timer start(double interval, bool repeats, std::function<void(double)> callback);

  std::vector<std::shared_ptr<Timer::State>> timers_;
  long tick_ = 0;
};

}  // namespace engine
