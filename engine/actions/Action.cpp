/*
 * Builds actions and runs them as steps. The functions at the end pack a duration and a factory
 * into an Action, and starting it makes a fresh step, so one action can run on many nodes. The
 * step gets `begin` first, then `to` with the time since its beginning. Sequence, Together, Repeat
 * and Eased turn that time into local times for the steps they hold, down to a tween, which sets
 * the node, or a call. They may point into actions that the factory holds, so the Action has to
 * outlive its steps.
 */
#include "engine/actions/Action.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>
#include <optional>

#include "engine/actions/RunningActions.h"
#include "engine/base/Guard.h"
#include "engine/controls/ProgressBar.h"
#include "engine/scene/Node.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Timers.h"

namespace engine {
namespace {

constexpr double tolerance = Timers::tolerance;
constexpr double endless = std::numeric_limits<double>::infinity();

// Serves delays and an Action without a start. It is settled, so in a sequence a delay is held
// only by its duration, and an empty action is passed at once.
class Nothing : public Action::Step {
 public:
  void to(double) override {}
  bool settled() const override { return true; }
};

// An action that is fully told by what it does at a share of its time. `prepare` runs when its turn
// comes and takes the present values.
template <class Values>
class Tween : public Action::Step {
 public:
  using Prepare = std::function<Values(Node&)>;
  using Apply = std::function<void(Node&, Values&, float)>;

  Tween(ActionRun& run, double duration, const Prepare& prepare, const Apply& apply)
      : run_(run), duration_(duration), prepare_(prepare), apply_(apply) {}

  void begin() override {
    values_ = prepare_(run_.node);
    apply_(run_.node, values_, duration_ > 0 ? 0.F : 1.F);
  }
  // The share is not clamped: under an easing, `time` may be below 0 or above the duration, and
  // each `apply` has to bear that.
  void to(double time) override {
    // What takes no time was done at the beginning, and may have been changed by others since.
    if (duration_ > 0) apply_(run_.node, values_, static_cast<float>(time / duration_));
  }
  bool settled() const override { return duration_ <= 0; }

 private:
  ActionRun& run_;
  double duration_;
  Prepare prepare_;
  Apply apply_;
  Values values_{};
};

template <class Values>
Action tween(double duration, typename Tween<Values>::Prepare prepare,
             typename Tween<Values>::Apply apply) {
  return {duration, [=](ActionRun& run) {
            return std::make_unique<Tween<Values>>(run, duration, prepare, apply);
          }};
}

// Something that is done in no time, as the first value of what follows.
Action setter(std::function<void(Node&)> set) {
  return tween<int>(
      0, [](Node&) { return 0; }, [set](Node& node, int&, float) { set(node); });
}

// Adds its share to the present place, so that several at once add up. What was really added is
// kept, since places are rounded: in the end the sum is exact.
struct Share {
  Vec2 added;
  Vec2 toward(Vec2 whole, Vec2 present) {
    // With a whole way of 100, share 0.25 moves the node by 25 and `added` is 25. Share 0.5 then
    // moves it by 50 - 25 from wherever it stands by now, so moves by others stay.
    const Vec2 place = present + whole - added;
    added += place - present;
    return place;
  }
};

class Call : public Action::Step {
 public:
  explicit Call(const std::function<void()>& callback) : callback_(callback) {}

  void to(double) override {
    if (called_) return;
    // Set before the callback, so that it is made once even if it fails, or if an easing brings
    // the time here again.
    called_ = true;
    // One that fails does not keep the next steps from their turn: they may free what was locked.
    if (callback_) guarded("action", callback_);
  }

 private:
  std::function<void()> callback_;
  bool called_ = false;
};

class Sequence : public Action::Step {
 public:
  Sequence(ActionRun& run, const std::vector<Action>& steps) : run_(run) {
    double start = 0;
    for (const Action& step : steps) {
      steps_.push_back({&step, start, nullptr});
      start += step.duration();
    }
  }

  void begin() override {
    // Values that are set in no time are part of the first value; calls wait.
    while (now_ < steps_.size()) {
      start(now_);
      // A step that takes time, or a call, which is not settled, ends the walk. Of place, hide,
      // call, show, the first two are done here and `show` waits behind the call.
      if (steps_[now_].action->duration() > 0 || !steps_[now_].step->settled()) return;
      ++now_;
    }
  }
  bool settled() const override { return now_ == steps_.size(); }

  void to(double time) override {
    // When an easing runs back to before the present part, that part is set to its first value and
    // the one before it takes over. Parts of no length are just passed. After the end `now_`
    // equals the size, hence the `min`; an empty sequence fails at `now_ > 0`, before `size() - 1`
    // could wrap round.
    while (now_ > 0 && now_ <= steps_.size() &&
           time < steps_[std::min(now_, steps_.size() - 1)].start - tolerance) {
      const std::size_t back = std::min(now_, steps_.size() - 1);
      if (steps_[back].action->duration() > 0) steps_[back].step->to(0);
      now_ = back == now_ ? back - 1 : back;
    }
    // With lengths 0.2 and 0.3 and a time of 0.25, the first part gets its full 0.2, then the
    // second begins and gets 0.05. A callback may set `stopped`, so it is checked before each
    // part.
    while (now_ < steps_.size() && !run_.stopped) {
      start(now_);
      const Part& part = steps_[now_];
      const double end = part.start + part.action->duration();
      const bool last = now_ + 1 == steps_.size();
      if (time + tolerance < end) {
        part.step->to(time - part.start);
        return;
      }
      part.step->to(last ? std::max(part.action->duration(), time - part.start)
                         : part.action->duration());
      ++now_;
    }
  }

 private:
  struct Part {
    const Action* action;
    double start;
    std::unique_ptr<Action::Step> step;
  };

  void start(std::size_t at) {
    // A part begins when its turn first comes, so it takes the values its forerunners left. If
    // time has run back, the step it has is used again, which keeps those values and a call's mark
    // of being made.
    if (steps_[at].step) return;
    steps_[at].step = steps_[at].action->start(run_);
    steps_[at].step->begin();
  }

  ActionRun& run_;
  std::vector<Part> steps_;
  std::size_t now_ = 0;
};

class Together : public Action::Step {
 public:
  Together(ActionRun& run, const std::vector<Action>& parts) : run_(run) {
    for (const Action& part : parts) parts_.push_back({part.duration(), part.start(run)});
  }

  void begin() override {
    for (const Part& part : parts_) part.step->begin();
  }
  void to(double time) override {
    for (Part& part : parts_) {
      if (run_.stopped) return;
      // A part that is over gets its exact duration once and is then left alone, so others may
      // change the node. With lengths 0.2 and 0.5, a time of 0.3 gives 0.2 and 0.3. If time runs
      // back below its end, the part is at work again.
      const bool over = time + tolerance >= part.duration;
      if (over && part.over) continue;
      part.over = over;
      part.step->to(over ? part.duration : time);
    }
  }
  bool settled() const override {
    return std::ranges::all_of(parts_, [](const Part& part) { return part.step->settled(); });
  }

 private:
  struct Part {
    double duration;
    std::unique_ptr<Action::Step> step;
    bool over = false;
  };
  ActionRun& run_;
  std::vector<Part> parts_;
};

class Repeat : public Action::Step {
 public:
  Repeat(ActionRun& run, const Action& action, double times)
      : run_(run), action_(action), times_(times) {}

  void begin() override { restart(); }

  void to(double time) override {
    const double length = action_.duration();
    if (length <= 0) {
      // Without end, something instant happens once a tick.
      const double rounds = times_ == endless ? done_ + 1 : times_;
      // The first round was started by `begin`. A finite count is done in full in this one call.
      while (done_ < rounds && !run_.stopped) {
        if (done_ > 0) restart();
        step_->to(0);
        ++done_;
      }
      return;
    }
    while (!run_.stopped && done_ < times_) {
      // Whole rounds are taken off: with a length of 0.2 and a time of 0.5, two rounds end in full
      // and the third gets 0.1.
      const double local = time - done_ * length;
      if (local + tolerance < length) {
        step_->to(local);
        return;
      }
      step_->to(length);
      ++done_;
      if (done_ < times_ && !run_.stopped) restart();
    }
  }

 private:
  void restart() {
    // A new step takes the present values again, so a repeated moveBy goes on from where the last
    // round ended.
    step_ = action_.start(run_);
    step_->begin();
  }

  ActionRun& run_;
  const Action& action_;
  double times_;
  double done_ = 0;
  std::unique_ptr<Action::Step> step_;
};

class Eased : public Action::Step {
 public:
  Eased(ActionRun& run, const Action& action, Easing easing)
      : duration_(action.duration()), easing_(easing), step_(action.start(run)) {}

  void begin() override { step_->begin(); }
  void to(double time) override {
    // The end is handed down exactly, free of rounding in the curve, and a length of 0 never comes
    // to the division. An easing of 1.1 on 0.2 s hands down 0.22, past the inner end.
    const bool over = duration_ <= 0 || time + tolerance >= duration_;
    step_->to(over ? duration_ : eased(easing_, static_cast<float>(time / duration_)) * duration_);
  }
  bool settled() const override { return step_->settled(); }

 private:
  double duration_;
  Easing easing_;
  std::unique_ptr<Action::Step> step_;
};

Action fade(double seconds, std::optional<int> from, int to) {
  return tween<int>(
      seconds, [from](Node& node) { return from.value_or(node.opacity()); },
      [to](Node& node, int& start, float share) {
        node.setOpacity(static_cast<int>(std::lround(start + (to - start) * share)));
      });
}

float between(float from, float to, float share) {
  // The sum can miss `to` in float: from 100000000 to 1, the difference rounds to -100000000 and
  // the sum gives 0, not 1.
  return share == 1 ? to : from + (to - from) * share;
}

Vec2 between(Vec2 from, Vec2 to, float share) {
  return {between(from.x, to.x, share), between(from.y, to.y, share)};
}

}  // namespace

std::unique_ptr<Action::Step> Action::start(ActionRun& run) const {
  return start_ ? start_(run) : std::make_unique<Nothing>();
}

// --- Joining

Action sequence(std::vector<Action> steps) {
  double duration = 0;
  for (const Action& step : steps) duration += step.duration();
  const auto held = std::make_shared<const std::vector<Action>>(std::move(steps));
  return {duration, [held](ActionRun& run) { return std::make_unique<Sequence>(run, *held); }};
}

Action together(std::vector<Action> parts) {
  double duration = 0;
  for (const Action& part : parts) duration = std::max(duration, part.duration());
  const auto held = std::make_shared<const std::vector<Action>>(std::move(parts));
  return {duration, [held](ActionRun& run) { return std::make_unique<Together>(run, *held); }};
}

namespace {
Action repeated(Action action, double times) {
  // Told apart because the length may be 0, and 0 times infinity is not a number.
  const double duration = times == endless ? endless : action.duration() * times;
  const auto held = std::make_shared<const Action>(std::move(action));
  return {duration,
          [held, times](ActionRun& run) { return std::make_unique<Repeat>(run, *held, times); }};
}
}  // namespace

Action repeat(Action action, int times) {
  return times > 0 ? repeated(std::move(action), times) : Action();
}
Action forever(Action action) { return repeated(std::move(action), endless); }
Action delay(double seconds) {
  // A length below 0 would put the starts of later steps in a sequence too early.
  return {std::max(0.0, seconds), [](ActionRun&) { return std::make_unique<Nothing>(); }};
}
Action call(std::function<void()> callback) {
  return {0, [callback](ActionRun&) { return std::make_unique<Call>(callback); }};
}

// --- Moving

Action moveBy(double seconds, Vec2 by) {
  return tween<Share>(
      seconds, [](Node&) { return Share(); },
      [by](Node& node, Share& share, float part) {
        node.setPosition(share.toward(by * part, node.position()));
      });
}

Action moveTo(double seconds, Vec2 to) {
  return tween<Vec2>(
      seconds, [](Node& node) { return node.position(); },
      [to](Node& node, Vec2& from, float share) { node.setPosition(between(from, to, share)); });
}

namespace {
Vec2 jump(Vec2 by, float height, int jumps, float share) {
  // Each hop is the parabola 4h(1 - h), which is 1 at h = 0.5. With 2 jumps and height 40, share
  // 0.125 gives h = 0.25 and 30 up, share 0.25 gives 40. From share 1 on, h is 0, so that an
  // overshoot starts no new hop.
  const float hop = share >= 1 ? 0 : std::fmod(share * static_cast<float>(jumps), 1.F);
  return by * share + Vec2{0, height * 4 * hop * (1 - hop)};
}
}  // namespace

Action jumpBy(double seconds, Vec2 by, float height, int jumps) {
  return tween<Share>(
      seconds, [](Node&) { return Share(); },
      [=](Node& node, Share& share, float part) {
        node.setPosition(share.toward(jump(by, height, jumps, part), node.position()));
      });
}

Action jumpTo(double seconds, Vec2 to, float height, int jumps) {
  return tween<Vec2>(
      seconds, [](Node& node) { return node.position(); },
      [=](Node& node, Vec2& from, float share) {
        node.setPosition(share == 1 ? to : from + jump(to - from, height, jumps, share));
      });
}

Action place(Vec2 at) {
  return setter([at](Node& node) { node.setPosition(at); });
}

Action scaleTo(double seconds, Vec2 to) {
  return tween<Vec2>(
      seconds, [](Node& node) { return node.scale(); },
      [to](Node& node, Vec2& from, float share) { node.setScale(between(from, to, share)); });
}

Action scaleBy(double seconds, Vec2 by) {
  return tween<Vec2>(
      seconds, [](Node& node) { return node.scale(); },
      [by](Node& node, Vec2& from, float share) {
        node.setScale(between(from, Vec2{from.x * by.x, from.y * by.y}, share));
      });
}

Action rotateTo(double seconds, float degrees) {
  // Goes through the plain numbers, not the short way round: from 350 to 10 is 340 degrees back,
  // with 180 halfway.
  return tween<float>(
      seconds, [](Node& node) { return node.rotation(); },
      [degrees](Node& node, float& from, float share) {
        node.setRotation(between(from, degrees, share));
      });
}

Action rotateBy(double seconds, float degrees) {
  return tween<float>(
      seconds, [](Node& node) { return node.rotation(); },
      [degrees](Node& node, float& from, float share) {
        node.setRotation(from + degrees * share);
      });
}

Action turn(double seconds, float fromDegrees, float byDegrees) {
  return tween<float>(
      seconds, [](Node& node) { return node.scale().x; },
      [=](Node& node, float& width, float share) {
        // The x scale at the beginning counts as the full width: from 1, turning 60 degrees from 0
        // ends at 0.5. Between 90 and 270 degrees the cosine is negative, which mirrors the
        // picture. The y scale is read anew, so others may change it.
        const float angle = (fromDegrees + byDegrees * share) * std::numbers::pi_v<float> / 180;
        node.setScale({width * std::cos(angle), node.scale().y});
      });
}

// --- Looks

Action fadeIn(double seconds) { return fade(seconds, 0, 255); }
Action fadeOut(double seconds) { return fade(seconds, std::nullopt, 0); }
Action fadeTo(double seconds, int opacity) { return fade(seconds, std::nullopt, opacity); }

Action tintTo(double seconds, Color color) {
  return tween<Color>(
      seconds, [](Node& node) { return node.color(); },
      [color](Node& node, Color& from, float share) {
        // An easing may overshoot: 200 to 250 at share 1.2 is 260, held at 255, where the bare
        // cast would wrap to 4.
        const auto mixed = [share](int a, int b) {
          return static_cast<std::uint8_t>(
              std::clamp<long>(std::lround(a + (b - a) * share), 0, 255));
        };
        node.setColor({mixed(from.r, color.r), mixed(from.g, color.g), mixed(from.b, color.b)});
      });
}

Action blink(double seconds, int times) {
  return tween<int>(
      seconds, [](Node&) { return 0; },
      [times](Node& node, int&, float share) {
        // Each blink is hidden in its first half and seen in its second: with 2 blinks, hidden
        // from 0 to 0.25 and from 0.5 to 0.75. A count below 1 is taken as 1.
        const float at = share * static_cast<float>(std::max(1, times));
        node.setVisible(share >= 1 || at - std::floor(at) >= 0.5F);
      });
}

Action show() {
  return setter([](Node& node) { node.setVisible(true); });
}
Action hide() {
  return setter([](Node& node) { node.setVisible(false); });
}
Action flipX(bool flipped) {
  return setter([flipped](Node& node) { node.setFlippedX(flipped); });
}

// --- Others

Action progress(double seconds, float from, float to) {
  // On a node that is no ProgressBar the action only takes its time.
  const auto bar = [](Node& node) { return dynamic_cast<ProgressBar*>(&node); };
  return tween<int>(
      seconds, [bar](Node& node) { return bar(node) ? bar(node)->take() : 0; },
      [=](Node& node, int& owner, float share) {
        if (bar(node)) bar(node)->setPercent(between(from, to, share), owner);
      });
}

Action animate(std::shared_ptr<const FrameAnimation> frames, double secondsPerFrame) {
  const std::size_t count = frames ? frames->frames.size() : 0;
  if (count == 0) return {};
  // `shown` begins as a number that no frame has, so the first frame is set in `begin`.
  return tween<std::size_t>(
      static_cast<double>(count) * secondsPerFrame, [](Node&) { return std::size_t(-1); },
      [=](Node& node, std::size_t& shown, float share) {
        // The small addition keeps a share rounded to just below a border from showing the old
        // frame: with 4 frames, 1.9999 becomes frame 2. A negative share is raised to 0 before the
        // cast to unsigned, and share 1 gives 4, held at 3.
        const auto at =
            static_cast<std::size_t>(std::max(0.F, share) * static_cast<float>(count) + 1e-3F);
        const std::size_t frame = std::min(at, count - 1);
        auto* sprite = dynamic_cast<Sprite*>(&node);
        if (!sprite || frame == shown) return;
        shown = frame;
        sprite->setFrame(frames->frames[frame]);
      });
}

Action removeSelf() {
  // A Call and not a setter, so the node is not removed in `begin`. `run` may be taken by
  // reference, as it lives in the entry that also owns this step.
  return {0, [](ActionRun& run) { return std::make_unique<Call>([&run] { run.node.remove(); }); }};
}

Action over(double seconds, std::function<void(Node&, float)> update) {
  return tween<int>(
      seconds, [](Node&) { return 0; },
      [update](Node& node, int&, float share) { update(node, share); });
}

Action ease(Easing easing, Action action) {
  const double duration = action.duration();
  const auto held = std::make_shared<const Action>(std::move(action));
  return {duration,
          [held, easing](ActionRun& run) { return std::make_unique<Eased>(run, *held, easing); }};
}

}  // namespace engine
