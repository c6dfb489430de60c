#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "client/components/StrokeLabel.h"
#include "client/core/Engine.h"

namespace client {

// Shows developers at the screen's lower edge how much memory the game and its pictures take.
class MemoryChecker {
 public:
  void show(Scene& scene);

  // "1024k", "2048k(2.00M)"
  static std::string sizeText(double kilobytes);

 private:
  void refresh();

  std::shared_ptr<StrokeLabel> label_;
  Timer timer_;
};

}  // namespace client
