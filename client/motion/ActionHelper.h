#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "client/core/Engine.h"
#include "engine/actions/Action.h"
#include "engine/controls/ProgressBar.h"

// Motions that many screens need, ready to run on a node. Their times are fixed.
namespace client::ActionHelper {

Action createGradually();  // in and out, for as long as it shows
Action createFadeOutAndFadeInAction(double fadeInTime = 0.5, double fadeOutTime = 0.5,
                                    int times = 1);
Action createLeapJump();
Action createBlingRotate();
Action createScaleAction(float size = 1, double seconds = 0.2);  // up by a fifth and back
Action createMoveAction(Vec2 by);                                // there and back
Action createFadeInMoveUpOneTime(std::function<void()> done);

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

// Moves a bar by one per cent a tick. A mark may ride on its end.
Action createProStepAction(const std::shared_ptr<ProgressBar>& bar, float from, float to,
                           float most, std::shared_ptr<Node> mark = nullptr);

// An animation of the catalogue on a new sprite. One that does not repeat removes the sprite at its
// end. A name that is not there throws.
struct FrameAnim {
  std::shared_ptr<Node> sprite;
  Action action;
};
FrameAnim createFrameAnim(std::string_view name);

}  // namespace client::ActionHelper
