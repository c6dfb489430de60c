#pragma once

#include <memory>
#include <string_view>

#include "engine/scene/Node.h"
#include "engine/scene/Stepped.h"

namespace engine {

// Many small pictures that are born, fly and fade by the settings of a file. Goes by itself when it
// is spent, or with the node it stands on.
class Particles : public Node, public Stepped {
 public:
  explicit Particles(std::string_view file);
  ~Particles() override;

  void step(double dt) override;

 protected:
  void draw(Painter& painter) override;

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
