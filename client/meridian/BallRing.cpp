#include "client/meridian/BallRing.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/components/StrokeLabel.h"
#include "client/meridian/MeridianNode.h"
#include "client/motion/Enliven.h"

namespace client {
namespace {

constexpr int frontLight = 42;
constexpr Vec2 frontPlace{252, 96};
constexpr float dragFrom = 5;

}  // namespace

BallRing::BallRing(std::function<void(int type)> chosen) : chosen_(std::move(chosen)) {
  setSize({480, 280});
  for (Ball& ball : balls_) ball.node = add<Node>();
  for (int type = 1; type <= Carousel::count; ++type)
    ballOf(type).node->setName(fmt::format("ball {}", type));
  setTouch({.swallows = false, .handle = [this](const Touch& touch) { return handle(touch); }});
  run(forever(sequence({delay(1. / 30), call([this] {
                          if (!carousel_.isMoving()) return;
                          const bool rests = carousel_.tick();
                          place();
                          if (rests) rest();
                        })})));
  place();
  enliven(*this, frontLight, frontPlace, 500);
}

void BallRing::show(const WireId& hero) {
  mayOpenMore_ = mayOpenMoreMeridians(hero);
  for (int type = 1; type <= Carousel::count; ++type) {
    const std::string bonus = DataManager::getMeridianPropertyByType(hero, type);
    ballOf(type).bonus = bonus.substr(std::min(bonus.find('+'), bonus.size()));
  }
  place();
}

void BallRing::place() {
  for (int type = 1; type <= Carousel::count; ++type) drawBall(type);
}

void BallRing::drawBall(int type) {
  Ball& ball = ballOf(type);
  const Vec2 at = carousel_.placeOf(type);
  const bool front = Carousel::isInFront(at);
  const bool locked = !mayOpenMore_ && ball.bonus.empty();
  const std::string picture = !front   ? "UIMeridian/ball_2.png"
                              : locked ? "UIMeridian/ball_3.png"
                                       : "UIMeridian/ball_1.png";
  ball.node->setPosition(at);
  ball.node->setScale(Carousel::scaleAt(at));
  ball.node->setZ(1000 - static_cast<int>(at.y));  // the nearer ones cover the others
  const std::string look = picture + ball.bonus;
  if (ball.node->child(look)) return;
  ball.node->removeChildren();
  const auto ground = ball.node->add<Sprite>(picture);
  ground->setName(look);
  if (!front) return;
  ball.node->put<Sprite>({0, 8}, 1, fmt::format("UIMeridian/meridian_{}.png", type));
  if (ball.bonus.empty()) return;
  ball.node->put<StrokeLabel>({0, -20}, 2, ball.bonus,
                              TextOptions{.size = 16, .align = Align::center});
}

void BallRing::turn(int slots) {
  if (isMoving()) return;
  beginTurn();
  carousel_.turn(slots);
}

bool BallRing::handle(const Touch& touch) {
  const float way = touch.at.x - touch.start.x;
  switch (touch.phase) {
    case engine::TouchPhase::began:
      dragged_ = false;
      return !isMoving();
    case engine::TouchPhase::moved:
      if (std::abs(way) < dragFrom) return true;
      dragged_ = true;
      beginTurn();
      carousel_.drag(way);
      place();
      return true;
    default:
      if (!dragged_) {
        if (touch.phase != engine::TouchPhase::lost) tapAt(fromScreen(touch.at));
        return true;
      }
      carousel_.release();
      if (!carousel_.isMoving()) rest();
      return true;
  }
}

void BallRing::tapAt(Vec2 at) {
  constexpr float radius = 48;
  for (int type = 1; type <= Carousel::count; ++type) {
    const Vec2 middle = carousel_.placeOf(type);
    const float reach = radius * Carousel::scaleAt(middle);
    if (std::abs(at.x - middle.x) > reach || std::abs(at.y - middle.y) > reach) continue;
    beginTurn();
    carousel_.bringToFront(type);
    if (!carousel_.isMoving()) rest();
    return;
  }
}

void BallRing::beginTurn() {
  calm(*this, frontLight);
  if (turning_) turning_(true);
}

void BallRing::rest() {
  place();
  if (turning_) turning_(false);
  enliven(*this, frontLight, frontPlace, 500);
  chosen_(carousel_.front());
}

}  // namespace client
