/*
 * Paints a white box that the node's tint colours; the opacity is set separately because setColor
 * keeps the old one.
 */
#include "engine/scene/Layers.h"

#include "engine/graphics/Painter.h"

namespace engine {

ColorLayer::ColorLayer(Color color, Size size) : Layer(size) {
  setColor(color);
  setOpacity(color.a);
}

void ColorLayer::draw(Painter& painter) {
  painter.fill({0, 0, size().width, size().height}, white);
}

}  // namespace engine
