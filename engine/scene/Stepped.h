#pragma once

namespace engine {

// A thing that moves by itself in each tick, after the actions: skeletons, particles. It enters the
// engine's list when it is made and leaves it at its end; everything else costs nothing while it
// rests.
class Stepped {
 public:
  Stepped();
  virtual ~Stepped();
  Stepped(const Stepped&) = delete;
  Stepped& operator=(const Stepped&) = delete;

  virtual void step(double dt) = 0;
};

}  // namespace engine
