/*
 * Reads the settings of a particle effect from a JSON file, then moves and paints its particles.
 * Each step ages and moves those in flight, removes the dead and only then lets new ones out.
 * Painting changes nothing; it works out size and colour from the share of its life each particle
 * has spent. An effect with a time limit removes itself when its time is over and the last
 * particle is gone.
 */
#include "engine/particles/Particles.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/graphics/Painter.h"

// The settings, each a number, or [from, to] where a share is drawn for every particle:
//
//   {"picture":"particles/leaf.png", "most":60, "rate":30, "seconds":2, "life":[1,2],
//    "area":[800,0], "angle":[80,100], "speed":[40,90], "gravity":[0,-60], "spin":[-90,90],
//    "size":[0.5,1], "endSize":0.2, "color":[255,220,120,255], "endColor":[255,90,40,0],
//    "light":true}
//
// Angles are 0 along x and 90 upwards. Without "seconds" it goes on until it is stopped.
namespace engine {
namespace {

struct Span {
  double from = 0, to = 0;
  float draw(Random& random) const { return static_cast<float>(random.real(from, to)); }
};

// A single number stands for both ends: 3 gives 3 to 3, and [1,2] gives 1 to 2. The default
// applies to a value of another form, but a part of a pair that is no number counts as 0.
Span span(const Json& settings, const char* key, double otherwise = 0) {
  const Json& value = json::at(settings, key);
  if (value.is_array() && value.size() == 2)
    return {json::number(value[0]).value_or(0), json::number(value[1]).value_or(0)};
  const double both = json::number(value).value_or(otherwise);
  return {both, both};
}

Vec2 pair(const Json& settings, const char* key) {
  // A single number therefore sets both x and y.
  const Span both = span(settings, key);
  return {static_cast<float>(both.from), static_cast<float>(both.to)};
}

Color colorOf(const Json& settings, const char* key, Color otherwise) {
  const Json& value = json::at(settings, key);
  if (!value.is_array() || value.size() != 4) return otherwise;
  const auto part = [&](std::size_t i) {
    // Clamped before the cast, which would wrap: 300 becomes 255 and -5 becomes 0. A part that is
    // no whole number counts as 255.
    return static_cast<std::uint8_t>(
        std::clamp<std::int64_t>(json::whole(value[i]).value_or(255), 0, 255));
  };
  return {part(0), part(1), part(2), part(3)};
}

struct Particle {
  Vec2 at, velocity;
  float age = 0, life = 1, size = 1, turned = 0, spin = 0;
};

// The share must lie from 0 to 1, or the result may not fit a byte. Fractions are cut off: halfway
// from 255 to 90 is 172.
std::uint8_t between(std::uint8_t from, std::uint8_t to, float share) {
  return static_cast<std::uint8_t>(static_cast<float>(from) +
                                   (static_cast<float>(to) - static_cast<float>(from)) * share);
}

}  // namespace

struct Particles::State {
  explicit State(const Json& settings)
      : picture(Engine::current().pictures.find(json::text(settings, "picture"))),
        most(static_cast<std::size_t>(std::clamp(json::small(settings, "most", 100), 0, 5000))),
        rate(json::number(settings, "rate", 30)),
        left(json::number(settings, "seconds", -1)),
        life(span(settings, "life", 1)),
        angle(span(settings, "angle", 90)),
        speed(span(settings, "speed")),
        spin(span(settings, "spin")),
        size(span(settings, "size", 1)),
        endSize(static_cast<float>(json::number(settings, "endSize", 1))),
        area(pair(settings, "area")),
        gravity(pair(settings, "gravity")),
        color(colorOf(settings, "color", white)),
        endColor(colorOf(settings, "endColor", {255, 255, 255, 0})) {
    if (json::flag(settings, "light")) style.blend = Blend::additive;
  }

  void emit(double dt, Random& random) {
    if (left == 0) return;
    // Stops at exactly 0, which the comparisons with 0 here and in step rely on. An endless effect
    // stays below 0.
    if (left > 0) left = std::max(0.0, left - dt);
    // Never more than there is room for, whatever rate the file gives.
    due = std::min(due + rate * dt, static_cast<double>(most));
    // The count goes down even when there is no room, so missed particles are not made up for
    // later.
    for (; due >= 1; due -= 1)
      if (flying.size() < most) flying.push_back(born(random));
  }

  Particle born(Random& random) const {
    const float way = angle.draw(random) * std::numbers::pi_v<float> / 180;
    const float fast = speed.draw(random);
    // The area lies around the node's origin: a width of 800 gives x from -400 to 400. The life is
    // kept above 0 because draw divides by it.
    return {.at = {area.x * static_cast<float>(random.real(-0.5, 0.5)),
                   area.y * static_cast<float>(random.real(-0.5, 0.5))},
            .velocity = {std::cos(way) * fast, std::sin(way) * fast},
            .life = std::max(0.01F, life.draw(random)),
            .size = size.draw(random),
            .turned = static_cast<float>(random.real(0, 360)),
            .spin = spin.draw(random)};
  }

  Frame picture;
  PaintStyle style;
  std::size_t most;
  double rate;
  double left;  // seconds to go on; below 0: without end
  Span life, angle, speed, spin, size;
  float endSize;
  Vec2 area, gravity;
  Color color, endColor;
  double due = 0;
  std::vector<Particle> flying;
};

Particles::Particles(std::string_view file) {
  const auto settings = json::parse(Engine::current().files.read(file).value_or(""));
  if (!settings) log::warning("the particles {} cannot be read", file);
  // A file that cannot be read gives an effect without particles or time, which removes itself in
  // its first step on the scene.
  state_ = std::make_unique<State>(settings.value_or(Json{{"most", 0}, {"seconds", 0}}));
}
Particles::~Particles() = default;

void Particles::step(double dt) {
  if (!isOnScene()) return;
  const auto passed = static_cast<float>(dt);
  for (Particle& one : state_->flying) {
    one.age += passed;
    // The velocity changes before the place, so gravity already counts in the same step.
    one.velocity += state_->gravity * passed;
    one.at += one.velocity * passed;
    one.turned += one.spin * passed;
  }
  // Must come before emit, which can then use the room, and it keeps the share in draw below 1.
  std::erase_if(state_->flying, [](const Particle& one) { return one.age >= one.life; });
  state_->emit(dt, Engine::current().random);
  if (state_->left == 0 && state_->flying.empty()) remove();
}

void Particles::draw(Painter& painter) {
  const Size size = state_->picture.size;
  // The node's own colour and opacity are mixed in here only when passesLookOn is false; white
  // leaves the particle's colour as it is.
  const Color own =
      passesLookOn() ? white
                     : Color{color().r, color().g, color().b, static_cast<std::uint8_t>(opacity())};
  for (const Particle& one : state_->flying) {
    const float share = one.age / one.life;
    // Starts at the particle's own size and ends at endSize times that: with an endSize of 0.2 it
    // is 0.6 times halfway.
    const float scale = one.size * (1 + (state_->endSize - 1) * share);
    const Affine turned = Affine::at(one.at, one.turned, {scale, scale});
    // Applied first, it puts the middle of the picture at the origin, so the particle turns and
    // shrinks around its centre.
    const Affine corner{1, 0, 0, 1, -size.width / 2, -size.height / 2};
    const Color &from = state_->color, &to = state_->endColor;
    const Color now{between(from.r, to.r, share), between(from.g, to.g, share),
                    between(from.b, to.b, share), between(from.a, to.a, share)};
    const Painter::Scope scope(painter, turned * corner, own * now, false);
    painter.picture(state_->picture, state_->style);
  }
}

}  // namespace engine
