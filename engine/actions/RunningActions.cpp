#include "engine/actions/RunningActions.h"

#include <algorithm>
#include <utility>

#include "engine/Engine.h"
#include "engine/base/Guard.h"
#include "engine/scene/Node.h"

namespace engine {

struct RunningActions::Entry {
  explicit Entry(Node& node) : run{node} {}

  int id = 0;
  long born = 0;  // the tick in which it was started, or last woken
  Action action;  // the steps look into it
  double elapsed = 0;
  ActionRun run;
  std::unique_ptr<Action::Step> step;
};

RunningActions::RunningActions(Node& node) : node_(node) {}

RunningActions::~RunningActions() {
  if (!listed_ || !Engine::runs()) return;
  auto& moving = Engine::current().motion.moving_;
  std::replace(moving.begin(), moving.end(), this, static_cast<RunningActions*>(nullptr));
}

void RunningActions::enlist() {
  if (listed_ || !active_ || entries_.empty()) return;
  listed_ = true;
  Engine::current().motion.moving_.push_back(this);
}

int RunningActions::run(const Action& action) {
  active_ = node_.isOnScene();
  auto entry = std::make_unique<Entry>(node_);
  entry->id = ++lastId_;
  entry->born = Engine::current().tick();
  entry->action = action;
  entry->step = entry->action.start(entry->run);
  Entry& begun = *entry;
  const int id = begun.id;
  entries_.push_back(std::move(entry));
  // The first value may stop the action, or let go of the node.
  const auto hold = node_.weak_from_this().lock();
  const bool outer = std::exchange(stepping_, true);
  if (!guarded("action", [&] { begun.step->begin(); })) begun.run.stopped = true;
  stepping_ = outer;
  dropStopped();
  enlist();
  return id;
}

void RunningActions::stop(int id) {
  for (const auto& entry : entries_) {
    if (entry->id == id) entry->run.stopped = true;
  }
  dropStopped();
}

void RunningActions::stopAll() {
  for (const auto& entry : entries_) entry->run.stopped = true;
  dropStopped();
}

// At once, since a stopped action may hold what it was to call; but never under the feet of one
// that is calling.
void RunningActions::dropStopped() {
  if (!stepping_) std::erase_if(entries_, [](const auto& entry) { return entry->run.stopped; });
}

bool RunningActions::isRunning(int id) const {
  return std::any_of(entries_.begin(), entries_.end(),
                     [id](const auto& entry) { return entry->id == id && !entry->run.stopped; });
}

std::size_t RunningActions::count() const {
  return std::count_if(entries_.begin(), entries_.end(),
                       [](const auto& entry) { return !entry->run.stopped; });
}

void RunningActions::setActive(bool onScene) {
  active_ = onScene;
  if (onScene) {
    for (const auto& entry : entries_) entry->born = Engine::current().tick();
  }
  enlist();
}

void RunningActions::step(double dt) {
  const long tick = Engine::current().tick();
  stepping_ = true;
  // Callbacks may start more; those stand behind the present ones and wait for the next tick.
  for (std::size_t i = 0; i < entries_.size() && active_; ++i) {
    Entry& entry = *entries_[i];
    if (entry.run.stopped || entry.born == tick) continue;
    entry.elapsed += dt;
    const bool done = entry.elapsed + Timers::tolerance >= entry.action.duration();
    const bool sound =
        guarded("action", [&] { entry.step->to(done ? entry.action.duration() : entry.elapsed); });
    if (done || !sound) entry.run.stopped = true;
  }
  stepping_ = false;
  dropStopped();
}

void Motion::step(double dt) {
  const std::size_t present = moving_.size();
  for (std::size_t i = 0; i < present; ++i) {
    if (!moving_[i]) continue;
    // The node must outlive its own callbacks.
    const auto hold = moving_[i]->node_.shared_from_this();
    moving_[i]->step(dt);
  }
  std::erase_if(moving_, [](RunningActions* actions) {
    if (!actions) return true;
    const bool rests = actions->entries_.empty() || !actions->active_;
    if (rests) actions->listed_ = false;
    return rests;
  });
}

std::size_t Motion::count() const {
  std::size_t total = 0;
  for (const RunningActions* actions : moving_) total += actions ? actions->count() : 0;
  return total;
}

}  // namespace engine
