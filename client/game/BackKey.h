#pragma once

#include <functional>

#include "client/core/Engine.h"

namespace client {

// What the back key of a phone does on one scene. It ends with the scene, and begins half a second
// after it: a press may still have been meant for the screen before.
class BackKey {
 public:
  ~BackKey();
  void listen(std::function<void()> pressed);

 private:
  Timer timer_;
};

}  // namespace client
