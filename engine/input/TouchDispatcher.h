#pragma once

#include <memory>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/input/Touch.h"

namespace engine {

class Node;

// Leads fingers to the nodes of the running scene; Touch.h tells the rules. Window and tests feed
// it alike.
class TouchDispatcher {
 public:
  void down(int finger, Vec2 at);
  void move(int finger, Vec2 at);
  void up(int finger, Vec2 at);
  void cancel();

  // Hands out what has arrived, in order, to the nodes below `root`.
  void step(Node& root);
  // Takes the touch from those that something new now covers. Runs at the end of each tick too.
  void checkCovers(Node& root);

 private:
  struct Event {
    TouchPhase phase;
    Vec2 at;
  };
  struct Holder {
    std::weak_ptr<Node> node;
  };

  std::vector<Event> waiting_;
  std::vector<Holder> listed_;
  int finger_ = -1;
  int fingersDown_ = 0;
};

}  // namespace engine
