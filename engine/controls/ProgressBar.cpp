#include "engine/controls/ProgressBar.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/Engine.h"
#include "engine/graphics/Painter.h"

namespace engine {

ProgressBar::ProgressBar(std::string_view picture, Kind kind) : kind_(kind) {
  setAnchor({0.5F, 0.5F});
  setPicture(picture);
}

void ProgressBar::setPicture(std::string_view name) {
  frame_ = Engine::current().pictures.find(name);
  setSize(frame_.size);
}

void ProgressBar::setPercent(float percent) { setPercent(percent, take()); }

void ProgressBar::setPercent(float percent, int owner) {
  if (owner == owner_) percent_ = std::isnan(percent) ? 0 : std::clamp(percent, 0.F, 100.F);
}

void ProgressBar::draw(Painter& painter) {
  const float share = percent_ / 100;
  if (share <= 0) return;
  const Size size = frame_.size;
  if (kind_ == Kind::fromLeft) {
    painter.part(frame_, {0, 0, size.width * share, size.height});
    return;
  }
  // A fan of triangles around the middle, clockwise from the top.
  constexpr int corners = 48;
  const Vec2 middle{size.width / 2, size.height / 2};
  const auto edge = [&](float at) {
    const float angle = at * 2 * std::numbers::pi_v<float>;
    const Vec2 way{std::sin(angle), std::cos(angle)};
    // From the circle to the border of the rectangle.
    const float reach = std::min(way.x == 0 ? 1e9F : middle.x / std::abs(way.x),
                                 way.y == 0 ? 1e9F : middle.y / std::abs(way.y));
    return middle + way * reach;
  };
  for (int i = 0; i < corners; ++i) {
    const float from = static_cast<float>(i) / corners,
                to = std::min(share, static_cast<float>(i + 1) / corners);
    if (from >= share) break;
    painter.triangle(frame_, {middle, edge(from), edge(to)});
  }
}

}  // namespace engine
