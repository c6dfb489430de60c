#pragma once

#include <cstdint>

namespace engine {

// A moment as the device's calendar shows it.
struct LocalTime {
  int year = 1970;
  int month = 1;    // 1 to 12
  int day = 1;      // 1 to 31
  int weekday = 4;  // Monday 1 to Sunday 7
  int hour = 0;
  int minute = 0;
  int second = 0;
};

// Time as the game sees it. The program runs on SystemClock; tests set a ManualClock by hand.
class Clock {
 public:
  virtual ~Clock() = default;

  virtual std::int64_t wallMs() const = 0;     // since the epoch; the player can change it
  virtual std::int64_t elapsedMs() const = 0;  // only ever grows, also while the device sleeps
  virtual LocalTime local(std::int64_t wallMs) const = 0;

  std::int64_t wallSeconds() const { return wallMs() / 1000; }
};

class SystemClock : public Clock {
 public:
  std::int64_t wallMs() const override;
  std::int64_t elapsedMs() const override;
  LocalTime local(std::int64_t wallMs) const override;
};

class ManualClock : public Clock {
 public:
  explicit ManualClock(std::int64_t wallMs = 1'800'000'000'000) : wall_(wallMs) {}

  // Lets time pass on both clocks.
  void advance(std::int64_t ms) {
    wall_ += ms;
    elapsed_ += ms;
  }
  // The player sets the device's clock.
  void setWall(std::int64_t ms) { wall_ = ms; }

  std::int64_t wallMs() const override { return wall_; }
  std::int64_t elapsedMs() const override { return elapsed_; }
  LocalTime local(std::int64_t wallMs) const override;

 private:
  std::int64_t wall_;
  std::int64_t elapsed_ = 0;
};

}  // namespace engine
