#pragma once

#include <functional>
#include <string>

#include "client/core/Engine.h"

namespace client {

// Counts down to a time of the server's clock and shows what is left. It ends with its owner.
class TimerTickLable {
 public:
  enum class Form { hours, minutes };

  // `show` writes the text wherever the screen has it; the first one comes at once.
  void start(std::int64_t endTime, Form form, std::function<void(const std::string&)> show,
             std::function<void()> ended = nullptr);
  void endTick() { timer_.stop(); }

 private:
  bool tick();

  std::int64_t endTime_ = 0;
  Form form_ = Form::hours;
  std::function<void(const std::string&)> show_;
  std::function<void()> ended_;
  Timer timer_;
};

}  // namespace client
