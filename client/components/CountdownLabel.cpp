#include "client/components/CountdownLabel.h"

#include <stdexcept>

#include "client/core/Readable.h"
#include "client/store/Profile.h"

namespace client {

void CountdownLabel::create(Write write, std::int64_t endTime, double step, Form stringMod) {
  if (!write || endTime == 0) throw std::invalid_argument("CountdownLabel para error");
  write_ = std::move(write);
  endTime_ = endTime;
  step_ = step;
  form_ = stringMod;
  updateString();
}

std::int64_t CountdownLabel::left() const {
  return endTime_ - DataManager::getServerSystemTimeNow();
}

void CountdownLabel::updateString() {
  if (!write_) return;
  write_(form_ == Form::minutes ? countdown(left()) : countdownWithHours(left()));
}

void CountdownLabel::startTick() {
  if (timer_.running()) return;
  timer_ = Engine::current().timers.every(step_, [this](double) { TimerTick(); });
}

void CountdownLabel::TimerTick() {
  const bool over = left() <= 0;
  updateString();
  if (!over) return;
  endTick();
  if (const auto ended = ended_) ended();  // it may let go of the count-down
}

void CountdownLabel::release() {
  write_ = nullptr;
  ended_ = nullptr;
  endTick();
}

}  // namespace client
