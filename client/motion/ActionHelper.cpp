#include "client/motion/ActionHelper.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/core/PicturesAndTexts.h"
#include "client/core/Sound.h"
#include "client/motion/FrameAnimConfig.h"

namespace client::ActionHelper {
namespace {

std::int64_t stepFor(std::int64_t distance) {
  const std::int64_t far = std::abs(distance);
  const std::int64_t step = far > 100000  ? 11111
                            : far > 10000 ? 1111
                            : far > 1000  ? 111
                            : far > 100   ? 11
                                          : 1;
  return distance < 0 ? -step : step;
}

constexpr double tick = 1.0 / 30;

}  // namespace

// --- Markers that come and go

Action createGradually() { return forever(sequence({fadeIn(0.6), fadeOut(0.6)})); }
Action createFadeOutAndFadeInAction(double fadeInTime, double fadeOutTime, double rest, int times,
                                    std::function<void()> callback) {
  std::vector<Action> steps{repeat(sequence({fadeOut(fadeOutTime), fadeIn(fadeInTime)}), times)};
  if (rest > 0) steps.push_back(delay(rest));
  if (callback) steps.push_back(call(std::move(callback)));
  return sequence(std::move(steps));
}
Action createCardShine(double fadeInTime, double fadeOutTime, double rest) {
  return sequence({fadeOut(fadeOutTime), delay(rest), fadeIn(fadeInTime), delay(rest)});
}
Action createInOutAnim(double times) {
  return sequence({fadeIn(times), delay(times), fadeOut(times)});
}
Action createFadeOutAnim() { return forever(sequence({fadeTo(2, 85), fadeTo(1, 0)})); }

// --- Jumps, turns and pulses

Action createLeapJump() {
  return sequence({together({moveBy(0.2, {0, 4}), scaleBy(0.2, 1.03F)}),
                   together({moveBy(0.2, {0, -4}), scaleBy(0.2, 1 / 1.03F)})});
}
Action createBlingRotate() {
  return sequence(
      {together({fadeOut(0.3), sequence({rotateBy(0.3, 45), rotateBy(0.3, -45)})}), delay(1.7)});
}
Action createRotateFade() {
  return together(
      {fadeOut(1.2), sequence({together({rotateBy(0.5, 90), scaleBy(0.5, 1.08F)}),
                               together({rotateBy(0.5, 90), scaleBy(0.5, 1 / 1.08F)})})});
}
Action createScaleAction(float n, double runtime) {
  return sequence({scaleTo(runtime, 1.2F * n), scaleTo(runtime, n)});
}
Action createScaleActionByDelay(double seconds, float to, float back, float to1, float back1) {
  const double step = seconds / 4;
  return ease(Easing::sineInOut, sequence({scaleTo(step, to), scaleTo(step, back),
                                           scaleTo(step, to1), scaleTo(step, back1)}));
}
void createMoveScaleAnim(Node& sprite, float pm) {
  sprite.run(forever(sequence({scaleBy(0.4, 0.92F), scaleBy(0.4, 1 / 0.92F)})));
  sprite.run(forever(sequence({moveBy(0.4, {0, pm}), moveBy(0.4, {0, -pm})})));
}

// --- Moves

Action createMoveAction(Vec2 by) { return sequence({moveBy(0.2, by), moveBy(0.2, by * -1)}); }
Action createMoveActionOneTime(Vec2 by, int times, double move) {
  return repeat(sequence({moveBy(move, by), delay(0.05)}), times);
}
Action createFadeInMoveUpOneTime(std::function<void()> animCallback) {
  return sequence(
      {delay(0.3), together({moveBy(0.3, {0, 50}), sequence({fadeIn(1), delay(0.6), fadeOut(1),
                                                             call(std::move(animCallback))})})});
}
Action createFadeInMoveFadeOutOneTime(double fadeInTime, double fadeOutTime, Vec2 by) {
  return together({moveBy(0.5, by), sequence({fadeIn(fadeInTime), fadeOut(fadeOutTime)})});
}

// --- Numbers and bars

Action createDataStepOneAction(std::function<void(const std::string&)> show, const RollUp& roll) {
  const std::int64_t distance = roll.to - roll.from;
  const std::int64_t step = roll.addStep ? roll.addStep : stepFor(distance);
  const bool towards = distance != 0 && (step > 0) == (distance > 0);
  const std::int64_t steps =
      towards ? (std::abs(distance) + std::abs(step) - 1) / std::abs(step) : 1;
  return over(static_cast<double>(steps) * tick, [=, show = std::move(show)](Node&, float share) {
    const auto done = static_cast<std::int64_t>(std::lround(share * static_cast<float>(steps)));
    if (done == 0) return;  // the old number still stands
    const std::int64_t now = done >= steps ? roll.to : roll.from + done * step;
    show(roll.prefix + std::to_string(now) + roll.suffix);
    if (roll.changed) roll.changed();
  });
}

Action createDataStepAction(std::function<void(const std::string&)> show, std::int64_t from,
                            std::int64_t to) {
  const std::int64_t step = to > from ? to - from : stepFor((to - from) * 10);
  return createDataStepOneAction(std::move(show), {.from = from, .to = to, .addStep = step});
}

ProStep createBossProStepAction(const std::shared_ptr<ProgressBar>& bar, int from, int to,
                                int maxValue, Blood isShowAnim) {
  const std::weak_ptr<ProgressBar> held = bar;
  if (to >= maxValue)
    return {call([held] {
              if (const auto target = held.lock()) target->setPercent(100);
            }),
            nullptr};

  std::shared_ptr<Node> drop;
  if (isShowAnim != Blood::none) {
    const bool red = isShowAnim == Blood::red;
    const FrameAnim falling = createFrameAnim(red ? "red_blood" : "blue_blood");
    drop = falling.sprite;
    const Size size = bar->size();
    drop->setPosition(
        red ? Vec2{0, size.height}
            : Vec2{size.width * static_cast<float>(from) / static_cast<float>(maxValue),
                   size.height / 2});
    drop->setVisible(false);
    drop->run(falling.action);
    bar->addChild(drop);
  }
  const std::weak_ptr<Node> rider = drop;
  const int steps = std::abs(to - from);
  return {sequence(
              {over(steps * tick,
                    [=](Node&, float share) {
                      const auto target = held.lock();
                      if (!target) return;
                      const float now = std::round(static_cast<float>(from) +
                                                   static_cast<float>(to - from) * share);
                      target->setPercent(now);
                      const auto riding = rider.lock();
                      if (!riding) return;
                      riding->setPosition({now * target->size().width / 100, riding->position().y});
                      riding->setVisible(true);
                    }),
               call([rider] {
                 if (const auto riding = rider.lock()) riding->remove();
               })}),
          drop};
}

FrameAnim createFrameAnim(std::string_view name) {
  const FrameAnimConfig* entry = FrameAnimConfig::getConfig(name);
  if (!entry)
    throw std::runtime_error(
        fmt::format("ActionHelper.createFrameAnim -> cannot find frame_anim_name:{}", name));
  const std::string folder = fmt::format("frame_anim/{}", entry->framePath);
  std::vector<std::string> frames;
  for (int frame = 1; frame <= entry->frame_count; ++frame)
    frames.push_back(fmt::format("{}/{:02}.png", folder, frame));
  const Action pass = animate(Engine::current().pictures.animation(folder, frames),
                              entry->duration / entry->frame_count);
  const auto sprite = createEmptySprite();
  sprite->setScale(entry->scale);
  if (!entry->sound.empty()) playSoundEffect(entry->sound);
  return {sprite, entry->repeats ? forever(pass) : sequence({pass, removeSelf()})};
}

}  // namespace client::ActionHelper
