#pragma once

#include <memory>

#include "client/core/Engine.h"
#include "engine/scene/Layers.h"

// Layers as large as the screen, and what keeps fingers from what lies beneath.
namespace client {

std::shared_ptr<ColorLayer> createTranslucentLayerByValue(int alpha);
inline std::shared_ptr<ColorLayer> createTranslucentLayer() {
  return createTranslucentLayerByValue(200);
}
inline std::shared_ptr<ColorLayer> createTransparentLayer() {
  return createTranslucentLayerByValue(0);
}
// Makes `layer` itself take every touch that nothing on it wants.
void swallowTouches(Node& layer);
// Blocks every touch on what lies on `layer` until uncoverTouches, while an animation plays. Covers
// add up.
void coverTouches(Node& layer);
void uncoverTouches(Node& layer);

}  // namespace client
