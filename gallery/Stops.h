#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "client/layer/View.h"

namespace gallery {

// What is tapped one after the other, by name; see `Stage::tap`.
struct Taps : std::vector<std::string> {
  Taps(const char* one) {  // NOLINT(google-explicit-constructor): most stops need one or none
    if (*one) push_back(one);
  }
  Taps(std::initializer_list<std::string> several) : vector(several) {}
};

// A screen in one of its states, and how to get there from the town. The tour finds its own way
// home.
struct Stop {
  std::string view;  // the one that shows in the end
  client::ViewType type;
  std::function<void()> open;
  std::string picture = "";  // the view's name unless there are several of it
  Taps taps = "";            // {"cell 2", "relation_btn"}: in whatever lies on top
  int ticks = 25;
  int film = 0;  // so many pictures of the way there, on sheets of their own
  // What the server says to these acts meanwhile: for states that are rare.
  std::map<std::string, client::Json> says = {};
  int filmTicks = 3;      // between the pictures of a film
  bool filmTaps = false;  // at the lower edge meanwhile, for words that wait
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
