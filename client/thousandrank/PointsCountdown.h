#pragma once

#include <algorithm>

#include "client/store/PointsMode.h"

namespace client {

// Counts down what the server has told last: when vigour comes back, and when the round ends. Then
// it has something newer to tell.
class PointsCountdown {
 public:
  PointsCountdown() = default;
  explicit PointsCountdown(const ThousandInfoRecord& told)
      : untilVigour_(told.vigourAddSecond),
        roundLeft_(told.nextTime()),
        rests_(told.vigour < told.mostVigour && told.vigourAddSecond > 0) {}

  void passSecond() {
    if (rests_) due_ |= --untilVigour_ < 0;
    if (roundLeft_ > 0) due_ |= --roundLeft_ == 0;
  }
  bool isDue() const { return due_; }
  int untilVigour() const { return std::max(0, untilVigour_); }  // in seconds, as the next
  int roundLeft() const { return roundLeft_; }

 private:
  int untilVigour_ = 0, roundLeft_ = 0;
  bool rests_ = false, due_ = false;
};

}  // namespace client
