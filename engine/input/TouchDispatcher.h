#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/input/Touch.h"

namespace engine {

class Node;

// Leads the finger to the nodes of the running scene; Touch.h tells the rules. Window and tests
// feed it alike.
class TouchDispatcher {
 public:
  void down(int finger, Vec2 at);
  void move(int finger, Vec2 at);
  void up(int finger, Vec2 at);
  void cancel();  // the system takes the touch away
  void lose();    // all that hold the touch lose it, at once

  // Hands out what has arrived, in order, to the nodes below `root`.
  void step(Node& root);
  // Takes the touch from those that something new has come to cover. Runs at the end of each tick
  // too.
  void checkCovers(Node& root);

  // Who is under a point of the screen and would be asked, front to back.
  static std::vector<std::shared_ptr<Node>> under(Node& root, Vec2 at);

  // Runs with the place of each touch before it is offered to anyone.
  std::function<void(Vec2)> beforeTouch;

 private:
  struct Event {
    TouchPhase phase;
    Vec2 at;
  };
  // A receiver that was under the finger when it came down.
  struct Candidate {
    std::weak_ptr<Node> node;
    bool shields = false;
    bool holds = false;
  };

  void begin(Node& root);
  void goOn(Node& root, TouchPhase phase);
  // Whether something that was not there when the finger came down lies in front of the node now.
  bool isCovered(Node& root, const Node& node) const;
  void dropIfCovered(Node& root, Candidate& candidate);
  bool send(Candidate& candidate, TouchPhase phase, bool heldByButton);

  std::vector<Event> waiting_;
  std::vector<Candidate> listed_;
  Vec2 start_;
  Vec2 at_;
  bool dragged_ = false;
  int finger_ = -1;  // the one that counts
  std::vector<int> fingersDown_;
};

}  // namespace engine
