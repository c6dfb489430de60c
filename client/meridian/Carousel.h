#pragma once

#include "client/core/Engine.h"

namespace client {

// Nine balls on an ellipse, as numbers: where each is, and how the ring turns, follows a finger and
// comes to rest. Balls and slots count from 1; the ball in slot 1 is in front.
class Carousel {
 public:
  static constexpr int count = 9;

  int slotOf(int ball) const;
  int front() const;
  Vec2 placeOf(int ball) const;
  static float scaleAt(Vec2 place) { return 1 - (place.y - 90) / 280; }
  static bool isInFront(Vec2 place) { return place.y <= 180; }

  void turn(int slots);  // above 0: to the right
  void bringToFront(int ball);
  void drag(float way);  // so far from where the finger came down
  void release();        // goes on to the nearest slot
  bool isMoving() const { return left_ != 0; }
  bool tick();  // true when it has just come to rest

 private:
  int turned_ = 0;   // slots, since the start
  double left_ = 0;  // degrees that it still has to turn
  double dragged_ = 0;
};

}  // namespace client
