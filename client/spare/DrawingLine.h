#pragma once

#include <functional>
#include <memory>

#include "client/core/Engine.h"
#include "engine/scene/Sprite.h"

namespace client {

// A straight line that grows from one point to another, as if a pen drew it.
class DrawingLine : public Node {
 public:
  struct Data {
    Vec2 sp, ep;
    float thickness = 1;
    Color color{0, 0, 0};
    float speed = 10;  // points a tick
    std::function<void()> onComplete = nullptr;
  };
  explicit DrawingLine(const Data& data);

 private:
  void grow();

  Data data_;
  float steps_;  // until it is complete
  Vec2 reached_, step_;
  std::shared_ptr<engine::Line> line_;
  Timer timer_;
};

}  // namespace client
