#pragma once

#include <functional>

#include "engine/graphics/Geometry.h"

// How nodes are touched. One finger counts at a time. When it comes down, the receivers under it
// are listed front to back, children before their parent; a priority (lower first) orders siblings
// only. The walk asks them one by one and ends at the first shield or swallowing claim. All who
// claimed get the moves and the end, front to back.
namespace engine {

enum class TouchPhase {
  began,
  moved,
  ended,
  cancelled,  // by the system: the window lost the finger
  lost,  // something came to lie in front, or the receiver was hidden or switched off: nothing was
         // meant by it
};

// Points that the finger may stray in a tap, along either axis. Beyond them it drags.
constexpr float tapSlack = 10;

struct Touch {
  TouchPhase phase = TouchPhase::began;
  Vec2 at;     // on the screen, in design points
  Vec2 start;  // where the finger came down
  // A push button in front holds the touch. List cells and layers that react to any tap leave it
  // alone then.
  bool heldByButton = false;
  bool dragged = false;  // the finger has been farther away than `tapSlack`

  // The finger has been lifted, or the system took it away, and it meant what lies under it.
  bool isTap() const {
    const bool over = phase == TouchPhase::ended || phase == TouchPhase::cancelled;
    return over && !dragged && !heldByButton;
  }
};

enum class TouchRole {
  observes,  // hears of each touch that reaches it and takes none
  takes,     // claims or refuses a touch when it begins
  shields,   // ends every touch that reaches it
};

// What a node wants of touches:
//
//   box->setTouch({.swallows = false, .handle = [this](const Touch& touch) {
//     if (touch.isTap()) open();
//     return true;
//   }});
//
// Without `everywhere` only touches within the node's bounds count. A touch on something clipped
// away, hidden or switched off reaches nobody.
struct TouchReceiver {
  TouchRole role = TouchRole::takes;
  bool swallows = true;     // a claimed touch goes no further
  bool everywhere = false;  // layers, masks and covers: anywhere on the screen, even at scale 0
  bool enabled = true;
  int priority = 0;
  bool isButton = false;  // sets Touch::heldByButton for those behind
  // Whether a point of the node counts; when absent, the node's own box does.
  std::function<bool(Vec2 point)> inside;
  // Called for each phase. The answer to `began` says whether the touch is claimed.
  std::function<bool(const Touch&)> handle;
};

}  // namespace engine
