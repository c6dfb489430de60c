#include "client/meridian/Carousel.h"

#include <array>
#include <cmath>
#include <numbers>

namespace client {
namespace {

constexpr double slotDegrees = 40, tickDegrees = 4, frontDegrees = 270;
constexpr std::array<Vec2, Carousel::count> rests{Vec2{252, 96},  {363, 112}, {421, 154},
                                                  Vec2{401, 201}, {311, 232}, {193, 232},
                                                  Vec2{103, 201}, {83, 154},  {141, 112}};

int wrapped(int place) { return ((place % Carousel::count) + Carousel::count) % Carousel::count; }

}  // namespace

int Carousel::slotOf(int ball) const { return wrapped(ball - 1 + turned_) + 1; }
int Carousel::front() const { return wrapped(-turned_) + 1; }

Vec2 Carousel::placeOf(int ball) const {
  const int slot = slotOf(ball);
  if (left_ == 0 && dragged_ == 0) return rests.at(static_cast<std::size_t>(slot) - 1);
  const double degrees = frontDegrees + slotDegrees * (slot - 1) - left_ + dragged_;
  const double angle = degrees * std::numbers::pi / 180;
  return {static_cast<float>(252 + std::floor(172 * std::cos(angle))),
          static_cast<float>(166 + std::floor(70 * std::sin(angle)))};
}

void Carousel::turn(int slots) {
  turned_ += slots;
  left_ += slots * slotDegrees;
}

void Carousel::bringToFront(int ball) {
  const int back = 1 - slotOf(ball);  // 0 to -8; beyond half the ring the other way is shorter
  turn(back < -count / 2 ? back + count : back);
}

void Carousel::drag(float way) { dragged_ = way / 324. * 180; }

void Carousel::release() {
  int slots = static_cast<int>(dragged_ / slotDegrees);
  const double rest = dragged_ - slots * slotDegrees;
  if (std::abs(rest) > slotDegrees / 2) slots += rest > 0 ? 1 : -1;
  turned_ += slots;
  left_ = slots * slotDegrees - dragged_;
  dragged_ = 0;
}

bool Carousel::tick() {
  if (left_ == 0) return false;
  left_ = std::abs(left_) <= tickDegrees ? 0 : left_ - std::copysign(tickDegrees, left_);
  return left_ == 0;
}

}  // namespace client
