#pragma once

#include <array>
#include <functional>
#include <memory>

#include "client/meridian/Carousel.h"
#include "client/store/Record.h"
#include "engine/scene/Sprite.h"

namespace client {

// The carousel on the screen: a ball for each meridian, turned by the finger. It tells which one
// has come to the front.
class BallRing : public Node {
 public:
  explicit BallRing(std::function<void(int type)> chosen);
  void show(const WireId& hero);  // what each meridian gives him
  // True when a turn begins, false when the ring has come to rest.
  void onTurning(std::function<void(bool)> turning) { turning_ = std::move(turning); }

  void turn(int slots);
  bool isMoving() const { return carousel_.isMoving(); }

 private:
  struct Ball {
    std::shared_ptr<Node> node;
    std::string bonus;  // "+58": what it adds to, the ball says itself
  };
  Ball& ballOf(int type) { return balls_.at(static_cast<std::size_t>(type) - 1); }
  void place();
  void drawBall(int type);
  bool handle(const Touch& touch);
  void tapAt(Vec2 at);
  void beginTurn();
  void rest();

  Carousel carousel_;
  std::array<Ball, Carousel::count> balls_;
  bool mayOpenMore_ = true;
  bool dragged_ = false;
  std::function<void(int)> chosen_;
  std::function<void(bool)> turning_;
};

}  // namespace client
