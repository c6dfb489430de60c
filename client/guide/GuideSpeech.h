#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/core/Engine.h"

namespace client {

// The guide and what she says, at the lower edge of the screen, or at the upper one where she would
// hide more of what she tells about. Taps on her words lead from line to line and from the last one
// on. They reach nothing behind.
class GuideSpeech : public Node {
 public:
  GuideSpeech(std::vector<std::string> lines, const Rect& about, std::function<void()> heard);

 private:
  void say();

  std::vector<std::string> lines_;
  std::size_t next_ = 0;
  float rise_ = 0;  // of her board
};

}  // namespace client
