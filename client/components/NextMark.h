#pragma once

#include "client/core/Engine.h"

namespace client {

// "Go on" beside what somebody says, and an arrow that nods at it.
class NextMark : public Node {
 public:
  NextMark();
};

}  // namespace client
