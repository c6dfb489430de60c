#include "client/spare/DrawingLine.h"

#include <cmath>

namespace client {

DrawingLine::DrawingLine(const Data& data)
    : data_(data),
      steps_(std::hypot(data.ep.x - data.sp.x, data.ep.y - data.sp.y) / data.speed),
      reached_(data.sp),
      line_(add<engine::Line>(data.sp, data.sp, data.thickness, data.color)) {
  if (steps_ > 0) step_ = (data.ep - data.sp) * (1 / steps_);
  timer_ = Engine::current().timers.every(Timers::everyTick, [this](double) { grow(); });
}

void DrawingLine::grow() {
  steps_ -= 1;
  constexpr float nothing = 0.001F;  // what is left by rounding
  const bool complete = steps_ <= nothing;
  reached_ = complete ? data_.ep : reached_ + step_;
  line_->set(data_.sp, reached_);
  if (!complete) return;
  timer_.stop();
  if (const auto done = data_.onComplete) done();
}

}  // namespace client
