#pragma once

#include "engine/scene/Node.h"

namespace engine {

// A node as large as the screen, placed by its lower-left corner, that scales and turns about its
// middle.
class Layer : public Node {
 public:
  explicit Layer(Size size = designSize) {
    setSize(size);
    setAnchor({0.5F, 0.5F});
    placeByCorner();
  }
};

// A layer filled with one colour; its opacity is the colour's.
class ColorLayer : public Layer {
 public:
  explicit ColorLayer(Color color, Size size = designSize);

 protected:
  void draw(Painter& painter) override;
};

}  // namespace engine
