#pragma once

#include <memory>
#include <vector>

#include "engine/actions/Action.h"

namespace engine {

// What the steps of one running action share.
struct ActionRun {
  Node& node;
  bool stopped = false;  // no later call is made
};

// An action at work. It is told the time since its beginning, which an easing may let overshoot or
// run back.
class Action::Step {
 public:
  virtual ~Step() = default;
  virtual void begin() {}  // takes the present values and applies the first one
  virtual void to(double time) = 0;
  // Whether `begin` has done all there is to do: so what follows in a sequence may begin, too.
  virtual bool settled() const { return false; }
};

// The actions of one node. It stands in the engine's list while there is something to do.
class RunningActions {
 public:
  explicit RunningActions(Node& node);
  ~RunningActions();
  RunningActions(const RunningActions&) = delete;
  RunningActions& operator=(const RunningActions&) = delete;

  int run(const Action& action);
  void stop(int id);
  void stopAll();
  bool isRunning(int id) const;
  std::size_t count() const;

  void setActive(bool onScene);
  void step(double dt);

 private:
  struct Entry;
  void enlist();
  void dropStopped();

  Node& node_;
  std::vector<std::unique_ptr<Entry>> entries_;
  int lastId_ = 0;
  bool active_ = false;
  bool listed_ = false;
  bool stepping_ = false;

  friend class Motion;
};

// All nodes that have something to do. Nodes at rest cost nothing.
class Motion {
 public:
  void step(double dt);
  std::size_t count() const;  // actions that run

 private:
  friend class RunningActions;
  std::vector<RunningActions*> moving_;  // null where one left in the midst of a tick
};

}  // namespace engine
