#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "client/core/Engine.h"
#include "engine/actions/Action.h"
#include "engine/controls/ProgressBar.h"

// Motions that many screens need, ready to run on a node. Their times are fixed. Those that are
// called "forever" go on for as long as the node shows.
namespace client::ActionHelper {

// --- Markers that come and go
Action createGradually();
// So many times; then a rest, and the callback.
Action createFadeOutAndFadeInAction(double fadeInTime = 0.5, double fadeOutTime = 0.5,
                                    double rest = 0, int times = 1,
                                    std::function<void()> callback = nullptr);
inline Action createFadeInFadeOutThreeTime(double fadeInTime = 0.5, double fadeOutTime = 0.5,
                                           double rest = 0,
                                           std::function<void()> callback = nullptr) {
  return createFadeOutAndFadeInAction(fadeInTime, fadeOutTime, rest, 3, std::move(callback));
}
inline Action createFadeInFadeOutOneTime(double fadeInTime = 0.5, double fadeOutTime = 0.5,
                                         double rest = 0) {
  return createFadeOutAndFadeInAction(fadeInTime, fadeOutTime, rest);
}
inline Action createFadeInFadeOutForever(double fadeInTime, double fadeOutTime) {
  return forever(createFadeInFadeOutOneTime(fadeInTime, fadeOutTime));
}
inline Action createFadeInFadeOutDelayForever(double fadeInTime, double fadeOutTime, double rest) {
  return forever(createFadeInFadeOutOneTime(fadeInTime, fadeOutTime, rest));
}
Action createCardShine(double fadeInTime, double fadeOutTime, double rest);
inline Action createCardShineForever(double fadeInTime, double fadeOutTime, double rest) {
  return forever(createCardShine(fadeInTime, fadeOutTime, rest));
}
Action createInOutAnim(double times);
Action createFadeOutAnim();

// --- Jumps, turns and pulses
Action createLeapJump();
inline Action createLeapJumpForever() { return forever(createLeapJump()); }
Action createBlingRotate();
inline Action createBlingRotateForever() { return forever(createBlingRotate()); }
Action createRotateFade();
inline Action createRotateFadeForever() { return forever(createRotateFade()); }
Action createScaleAction(float n = 1, double runtime = 0.2);  // up by a fifth and back
inline Action createScaleActionForever(float n = 1) { return forever(createScaleAction(n)); }
Action createScaleActionByDelay(double seconds = 0.8, float scaleTo = 1, float scaleBack = 1,
                                float scaleTo1 = 1, float scaleBack1 = 1);
// Breathes and floats, for as long as the sprite shows.
void createMoveScaleAnim(Node& sprite, float pm);

// --- Moves
Action createMoveAction(Vec2 by);  // there and back
inline Action createMoveActionForever(Vec2 by) { return forever(createMoveAction(by)); }
Action createMoveActionOneTime(Vec2 by, int times, double move);  // step by step
Action createFadeInMoveUpOneTime(std::function<void()> animCallback);
Action createFadeInMoveFadeOutOneTime(double fadeInTime, double fadeOutTime, Vec2 by);

// --- Numbers and bars

// Counts a text from one number to another, in steps that grow with the distance. A step that is
// given never counts down: a lower number then shows at once.
struct RollUp {
  std::int64_t from = 0;
  std::int64_t to = 0;
  std::string prefix = "", suffix = "";
  std::int64_t addStep = 0;
  std::function<void()> changed = nullptr;  // after each step
};
Action createDataStepOneAction(std::function<void(const std::string&)> show, const RollUp& roll);
// The bare number: a higher one shows at once, a lower one is counted down to in long steps.
Action createDataStepAction(std::function<void(const std::string&)> show, std::int64_t from,
                            std::int64_t to);

// Moves a bar by one per cent a tick; one that gets full is full at once. A drop may ride on its
// end.
enum class Blood { none, red, blue };
struct ProStep {
  Action action;
  std::shared_ptr<Node> drop;
};
ProStep createBossProStepAction(const std::shared_ptr<ProgressBar>& bar, int from, int to,
                                int maxValue, Blood isShowAnim = Blood::none);
inline Action createProStepAction(const std::shared_ptr<ProgressBar>& bar, int from, int to,
                                  int maxValue, Blood isShowAnim = Blood::none) {
  return createBossProStepAction(bar, from, to, maxValue, isShowAnim).action;
}

// An animation of the catalogue on a new sprite; see FrameAnimConfig.h. One that does not repeat
// removes the sprite at its end. A name that is not there throws.
struct FrameAnim {
  std::shared_ptr<Node> sprite;
  Action action;
};
FrameAnim createFrameAnim(std::string_view name);

}  // namespace client::ActionHelper
