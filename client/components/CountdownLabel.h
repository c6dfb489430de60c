#pragma once

#include <functional>
#include <string>

#include "client/core/Engine.h"

namespace client {

// Counts down to a time of the server's clock and shows what is left. It ends with its owner.
class CountdownLabel {
 public:
  enum class Form { hours, minutes };
  using Write = std::function<void(const std::string&)>;  // writes where the screen has the text

  // Writes at once. Throws without a label or an end.
  void create(Write write, std::int64_t endTime, double step = 1, Form stringMod = Form::hours);
  void setOnEndCallback(std::function<void()> ended) { ended_ = std::move(ended); }
  void updateString();

  void startTick();
  void endTick() { timer_.stop(); }
  void release();

 private:
  void TimerTick();
  std::int64_t left() const;

  Write write_;
  std::int64_t endTime_ = 0;
  double step_ = 1;
  Form form_ = Form::hours;
  std::function<void()> ended_;
  Timer timer_;
};

}  // namespace client
