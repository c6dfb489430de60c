/*
 * Bends a share of time into a share of progress. Most curves are written once, in the form that
 * starts slowly, and `out` and `inOut` derive the other forms by mirroring it, which needs a curve
 * that runs from 0 to 1. Elastic and back curves leave that range on the way.
 */
#include <cmath>
#include <numbers>

#include "engine/actions/Action.h"

namespace engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// At 0 the bare power would give 2^-10, about 0.001, and not a clean start.
float exponentialIn(float t) { return t <= 0 ? 0 : std::pow(2.F, 10 * (t - 1)); }
float sineIn(float t) { return 1 - std::cos(t * pi / 2); }
float elasticIn(float t) {
  constexpr float period = 0.3F;
  return t <= 0 || t >= 1
             ? t
             : -std::pow(2.F, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
}
float bounceOut(float t) {
  constexpr float strength = 7.5625F;
  if (t < 1 / 2.75F) return strength * t * t;
  const float middle = t < 2 / 2.75F ? 1.5F : t < 2.5F / 2.75F ? 2.25F : 2.625F;
  const float rest = t < 2 / 2.75F ? 0.75F : t < 2.5F / 2.75F ? 0.9375F : 0.984375F;
  // Measures t from the lowest point of its arc: 0.5 lies on the second one, and 0.5 - 1.5 / 2.75
  // = -0.045 gives 0.0156 + 0.75 = 0.766.
  t -= middle / 2.75F;
  return strength * t * t + rest;
}
float bounceIn(float t) { return 1 - bounceOut(1 - t); }
float backIn(float t) {
  constexpr float overshoot = 1.70158F;
  // Negative at first, which is the swing back: 0.5 gives about -0.088.
  return t * t * ((overshoot + 1) * t - overshoot);
}

// The other two forms of an easing follow from the one that starts slowly.
float out(float (*in)(float), float t) { return 1 - in(1 - t); }
float inOut(float (*in)(float), float t) {
  // 0.25 gives in(0.5) / 2 and 0.75 gives 1 - in(0.5) / 2; the halves meet at 0.5, as in(1) is 1.
  return t < 0.5F ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

float eased(Easing easing, float t) {
  switch (easing) {
    case Easing::linear:
      return t;
    case Easing::exponentialIn:
      return exponentialIn(t);
    case Easing::exponentialOut:
      return out(exponentialIn, t);
    case Easing::exponentialInOut:
      return inOut(exponentialIn, t);
    case Easing::sineIn:
      return sineIn(t);
    case Easing::sineOut:
      return out(sineIn, t);
    case Easing::sineInOut:
      return inOut(sineIn, t);
    case Easing::elasticIn:
      return elasticIn(t);
    case Easing::elasticOut:
      return out(elasticIn, t);
    case Easing::elasticInOut:
      return inOut(elasticIn, t);
    case Easing::bounceIn:
      return bounceIn(t);
    case Easing::bounceOut:
      return bounceOut(t);
    case Easing::bounceInOut:
      return inOut(bounceIn, t);
    case Easing::backIn:
      return backIn(t);
    case Easing::backOut:
      return out(backIn, t);
    case Easing::backInOut:
      return inOut(backIn, t);
  }
  // A value outside the enumeration counts as linear.
  return t;
}

}  // namespace engine
