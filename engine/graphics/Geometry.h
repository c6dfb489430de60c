#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

// Places, sizes and colours. Lengths are design points, x to the right, y upwards; angles are
// degrees, clockwise.
namespace engine {

struct Vec2 {
  float x = 0;
  float y = 0;

  friend constexpr bool operator==(Vec2, Vec2) = default;
  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float by) { return {a.x * by, a.y * by}; }
  Vec2& operator+=(Vec2 by) { return *this = *this + by; }
};

// The turn that takes something that looks along x to look from one place to another: -180 to 180.
inline float turnBetween(Vec2 from, Vec2 to) {
  return -std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi_v<float>;
}

struct Size {
  float width = 0;
  float height = 0;

  friend constexpr bool operator==(Size, Size) = default;
};

struct Rect {
  float x = 0;
  float y = 0;
  float width = 0;
  float height = 0;

  friend constexpr bool operator==(const Rect&, const Rect&) = default;
  constexpr float right() const { return x + width; }
  constexpr float top() const { return y + height; }
  constexpr bool empty() const { return width <= 0 || height <= 0; }
  constexpr Vec2 center() const { return {x + width / 2, y + height / 2}; }
  constexpr bool contains(Vec2 p) const {
    return p.x >= x && p.x < right() && p.y >= y && p.y < top();
  }

  // What both cover; empty when they do not meet.
  friend Rect intersect(const Rect& a, const Rect& b) {
    const float left = std::max(a.x, b.x), bottom = std::max(a.y, b.y);
    return {left, bottom, std::max(0.F, std::min(a.right(), b.right()) - left),
            std::max(0.F, std::min(a.top(), b.top()) - bottom)};
  }
  // The smallest rectangle around both; an empty one adds nothing.
  friend Rect unite(const Rect& a, const Rect& b) {
    if (a.empty()) return b;
    if (b.empty()) return a;
    const float left = std::min(a.x, b.x), bottom = std::min(a.y, b.y);
    return {left, bottom, std::max(a.right(), b.right()) - left,
            std::max(a.top(), b.top()) - bottom};
  }
};

struct Color {
  std::uint8_t r = 255;
  std::uint8_t g = 255;
  std::uint8_t b = 255;
  std::uint8_t a = 255;

  friend constexpr bool operator==(Color, Color) = default;
  // Component by component, white changes nothing.
  friend constexpr Color operator*(Color p, Color q) {
    const auto times = [](int m, int n) { return static_cast<std::uint8_t>((m * n + 127) / 255); };
    return {times(p.r, q.r), times(p.g, q.g), times(p.b, q.b), times(p.a, q.a)};
  }
};

inline constexpr Color white{};

// Turns places in a node into places in its parent: x' = a x + c y + x0, y' = b x + d y + y0.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

  // For something scaled and turned about its origin, which lies at `origin`.
  static Affine at(Vec2 origin, float degrees, Vec2 scale) {
    if (degrees == 0) return {scale.x, 0, 0, scale.y, origin.x, origin.y};
    const float angle = -degrees * std::numbers::pi_v<float> / 180;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine * scale.x, sine * scale.x, -sine * scale.y,
            cosine * scale.y, origin.x,       origin.y};
  }

  constexpr Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
  // First `inner`, then `outer`.
  friend constexpr Affine operator*(const Affine& outer, const Affine& inner) {
    return {outer.a * inner.a + outer.c * inner.b,
            outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,
            outer.b * inner.c + outer.d * inner.d,
            outer.a * inner.x + outer.c * inner.y + outer.x,
            outer.b * inner.x + outer.d * inner.y + outer.y};
  }
  constexpr float determinant() const { return a * d - b * c; }
  // Something squeezed to nothing has no inverse: every place then lies far outside.
  constexpr Affine inverse() const {
    const float det = determinant();
    if (det == 0) return {0, 0, 0, 0, -1e9F, -1e9F};
    const float i = 1 / det;
    return {d * i, -b * i, -c * i, a * i, (c * y - d * x) * i, (b * x - a * y) * i};
  }
  // True when upright rectangles stay upright.
  constexpr bool upright() const { return b == 0 && c == 0; }

  // The upright rectangle around the picture of `r`.
  Rect around(const Rect& r) const {
    const Vec2 p[] = {(*this)({r.x, r.y}), (*this)({r.right(), r.y}), (*this)({r.x, r.top()}),
                      (*this)({r.right(), r.top()})};
    const auto [left, right] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
    const auto [bottom, top] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
    return {left, bottom, right - left, top - bottom};
  }
};

inline constexpr Size designSize{800, 480};
inline constexpr Vec2 screenCenter{400, 240};

}  // namespace engine
