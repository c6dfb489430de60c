#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <vector>

#include "engine/graphics/Geometry.h"

namespace engine {

class Node;
struct ActionRun;
struct FrameAnimation;

// A description of something that happens to a node over time. It is a value: copy it, keep it, run
// it on many nodes.
//
//   node->run(sequence({delay(0.2), ease(Easing::backOut, scaleTo(0.2, 1)), call(ready)}));
//
// Running it applies its first value at once; calls wait for the next tick. Steps of a sequence
// hand unused time on, so steps that end in one tick all make their calls, in order.
class Action {
 public:
  class Step;  // a running action; see RunningActions.h
  using Start = std::function<std::unique_ptr<Step>(ActionRun&)>;

  Action() = default;  // does nothing, and ends at once
  Action(double duration, Start start) : duration_(duration), start_(std::move(start)) {}

  double duration() const { return duration_; }
  std::unique_ptr<Step> start(ActionRun& run) const;
  explicit operator bool() const { return static_cast<bool>(start_); }

 private:
  double duration_ = 0;
  Start start_;
};

// --- Joining
Action sequence(std::vector<Action> steps);
Action together(std::vector<Action> parts);
Action repeat(Action action, int times);
Action forever(Action action);
Action delay(double seconds);
Action call(std::function<void()> callback);

// --- Moving. "By" adds each tick's share to the present place, so two at once add up and end
// exactly; "to" ends exactly on its target.
Action moveBy(double seconds, Vec2 by);
Action moveTo(double seconds, Vec2 to);
Action jumpBy(double seconds, Vec2 by, float height, int jumps = 1);
Action jumpTo(double seconds, Vec2 to, float height, int jumps = 1);
Action place(Vec2 at);
Action scaleBy(double seconds, Vec2 by);
Action scaleTo(double seconds, Vec2 to);
inline Action scaleBy(double seconds, float by) { return scaleBy(seconds, Vec2{by, by}); }
inline Action scaleTo(double seconds, float to) { return scaleTo(seconds, Vec2{to, to}); }
Action rotateBy(double seconds, float degrees);
Action rotateTo(double seconds, float degrees);
// Turns the picture in depth about its upright axis, by foreshortening.
Action turn(double seconds, float fromDegrees, float byDegrees);

// --- Looks
Action fadeIn(double seconds);   // always from 0 to 255
Action fadeOut(double seconds);  // from the present value to 0
Action fadeTo(double seconds, int opacity);
Action tintTo(double seconds, Color color);
Action blink(double seconds, int times);  // ends visible
Action show();
Action hide();
Action flipX(bool flipped);

// --- Others
Action progress(double seconds, float from, float to);  // on a ProgressBar, in per cent
Action animate(std::shared_ptr<const FrameAnimation> frames, double secondsPerFrame);
Action removeSelf();
// Calls with the share that has passed, 0 to 1, in each tick. For movements that no other action
// describes.
Action over(double seconds, std::function<void(Node&, float share)> update);

enum class Easing {
  linear,
  exponentialIn,
  exponentialOut,
  exponentialInOut,
  sineIn,
  sineOut,
  sineInOut,
  elasticIn,
  elasticOut,
  elasticInOut,
  bounceIn,
  bounceOut,
  bounceInOut,
  backIn,
  backOut,
  backInOut,
};
float eased(Easing easing, float share);
// Wraps any action, sequences too: progress may overshoot or run back, yet each call in it comes
// once.
Action ease(Easing easing, Action action);

}  // namespace engine
