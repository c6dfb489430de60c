#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/core/View.h"

namespace gallery {

// A screen in one of its states, and how to get there.
struct Stop {
  std::string view;
  client::ViewType type;
  std::function<void()> open;
  std::string picture = "";  // the view's name unless there are several of it
  std::string tap = "";      // a button of it, to see what lies behind
  int ticks = 25;
};

// All screens that the tour visits. Each feature brings its own in gallery/stops/<Name>Stops.cpp.
class Stops {
 public:
  std::vector<Stop> beforeTown;
  std::vector<Stop> inTown;
};

template <class Data, class... Value>
std::function<void()> open(const client::Event<Data>& event, Value... value) {
  return [event, value...] { client::dispatchEvent(event, Data(value...)); };
}

}  // namespace gallery
