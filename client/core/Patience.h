#pragma once

#include <algorithm>
#include <cstdint>

namespace client {

// For what a screen asks of the server by itself, because something should be new by now: one
// question at a time, and while nothing newer comes, the pauses between them grow. None of them
// covers the screen.
//
//   if (isDue() && patience_.mayAsk(now))
//     sendReq(..., {.waits = false, .onEnd = panel().bind([this](Outcome) { patience_.answered();
//     })});
class Patience {
 public:
  // Whoever hears "yes" asks.
  bool mayAsk(std::int64_t nowMs) {
    if (asks_ || nowMs < again_) return false;
    pause_ = std::clamp(2 * pause_, shortest, longest);
    again_ = nowMs + pause_;
    return asks_ = true;
  }
  void answered() { asks_ = false; }
  void rewarded() { pause_ = 0; }  // something newer has come

 private:
  static constexpr std::int64_t shortest = 5000, longest = 60'000;

  std::int64_t again_ = 0, pause_ = 0;
  bool asks_ = false;
};

}  // namespace client
