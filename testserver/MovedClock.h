#pragma once

#include <cstdint>

#include "engine/base/Clock.h"

namespace testserver {

// Time as the server sees it, which can be moved on.
class MovedClock : public engine::Clock {
 public:
  explicit MovedClock(const engine::Clock& clock) : clock_(clock) {}

  void move(std::int64_t ms) { moved_ += ms; }

  std::int64_t wallMs() const override { return clock_.wallMs() + moved_; }
  std::int64_t elapsedMs() const override { return clock_.elapsedMs() + moved_; }
  engine::LocalTime local(std::int64_t wallMs) const override { return clock_.local(wallMs); }

 private:
  const engine::Clock& clock_;
  std::int64_t moved_ = 0;
};

}  // namespace testserver
