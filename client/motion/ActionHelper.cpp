#include "client/motion/ActionHelper.h"

#include <fmt/format.h>

#include <cmath>
#include <stdexcept>

#include "client/core/Sound.h"
#include "client/core/UIUtils.h"

namespace client::ActionHelper {
namespace {

// Animations that belong to no table of effects. Their frames lie in "frame_anim/<name>/".
struct FrameAnimConfig {
  std::string_view name;
  std::string_view frames;
  int frame_count;
  double duration;
  float scale;
  bool is_repeat_forever;
  std::string_view sound;
};
constexpr FrameAnimConfig catalogue[] = {
    {"hero_upgrade", "hero_upgrade", 19, 0.76, 2, false, "hero_upgrade"},
    {"hero_update", "hero_update", 14, 0.94, 2, false, "hero_update"},
    {"equiment_upgrade", "hero_upgrade", 19, 0.76, 2, false, "hero_upgrade"},
    {"obtain_material", "obtain_material", 28, 1, 3, false, ""},
    {"obtain_egg", "obtain_egg", 19, 1, 1, false, ""},
    {"hammer_fire", "hammer_fire", 13, 0.78, 1, false, ""},
    {"hammer", "hammer", 33, 1.98, 1, false, "equ_update"},
    {"buff_good", "buff_good", 23, 0.92, 1, false, ""},
    {"red_blood", "red_blood", 12, 0.6, 1, true, ""},
    {"blue_blood", "blue_blood", 12, 0.6, 1, true, ""},
    {"event", "event", 16, 1.2, 1, true, ""},
    {"pointer", "pointer", 8, 0.3, 1, false, ""},
};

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

Action createGradually() {
  return forever(sequence({fadeIn(0.6), fadeOut(0.6)}));
}
Action createFadeOutAndFadeInAction(double fadeInTime, double fadeOutTime, int times) {
  return repeat(sequence({fadeOut(fadeOutTime), fadeIn(fadeInTime)}), times);
}
Action createLeapJump() {
  return sequence({together({moveBy(0.2, {0, 4}), scaleBy(0.2, 1.03F)}),
                   together({moveBy(0.2, {0, -4}), scaleBy(0.2, 1 / 1.03F)})});
}
Action createBlingRotate() {
  return sequence(
      {together({fadeOut(0.3), sequence({rotateBy(0.3, 45), rotateBy(0.3, -45)})}), delay(1.7)});
}
Action createScaleAction(float size, double seconds) {
  return sequence({scaleTo(seconds, 1.2F * size), scaleTo(seconds, size)});
}
Action createMoveAction(Vec2 by) {
  return sequence({moveBy(0.2, by), moveBy(0.2, by * -1)});
}
Action createFadeInMoveUpOneTime(std::function<void()> done) {
  return sequence(
      {delay(0.3), together({moveBy(0.3, {0, 50}), sequence({fadeIn(1), delay(0.6), fadeOut(1),
                                                             call(std::move(done))})})});
}

Action createDataStepOneAction(std::function<void(const std::string&)> show, const RollUp& roll) {
  const std::int64_t distance = roll.to - roll.from;
  const std::int64_t step = roll.addStep ? roll.addStep : stepFor(distance);
  const bool towards = (step > 0) == (distance > 0);
  const std::int64_t steps =
      towards && distance != 0 ? (std::abs(distance) + std::abs(step) - 1) / std::abs(step) : 1;
  return over(static_cast<double>(steps) * tick, [=, show = std::move(show)](Node&, float share) {
    const auto done = static_cast<std::int64_t>(std::lround(share * static_cast<float>(steps)));
    const std::int64_t now = done >= steps ? roll.to : roll.from + done * step;
    show(roll.prefix + std::to_string(now) + roll.suffix);
    if (roll.changed) roll.changed();
  });
}

Action createProStepAction(const std::shared_ptr<ProgressBar>& bar, float from, float to,
                           float most, std::shared_ptr<Node> mark) {
  const float end = to >= most ? 100 : to;
  return sequence(
      {over(std::abs(end - from) * tick,
            [=, held = std::weak_ptr(bar)](Node&, float share) {
              const auto target = held.lock();
              if (!target) return;
              const float now = std::round(from + (end - from) * share);
              target->setPercent(now);
              if (mark) mark->setPosition({now * target->size().width / 100, mark->position().y});
            }),
       call([mark] {
         if (mark) mark->remove();
       })});
}

FrameAnim createFrameAnim(std::string_view name) {
  for (const FrameAnimConfig& entry : catalogue) {
    if (entry.name != name) continue;
    std::vector<std::string> frames;
    for (int frame = 1; frame <= entry.frame_count; ++frame)
      frames.push_back(fmt::format("frame_anim/{}/{:02}.png", entry.frames, frame));
    const Action pass = animate(
        Engine::current().pictures.animation(fmt::format("frame_anim/{}", entry.frames), frames),
        entry.duration / entry.frame_count);
    const auto sprite = CreateBlankCCSprite();
    sprite->setScale(entry.scale);
    if (!entry.sound.empty()) playSoundEffect(entry.sound);
    return {sprite, entry.is_repeat_forever ? forever(pass) : sequence({pass, removeSelf()})};
  }
  throw std::runtime_error(
      fmt::format("ActionHelper.createFrameAnim -> cannot find frame_anim_name:{}", name));
}

}  // namespace client::ActionHelper
