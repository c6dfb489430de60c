#include "client/core/HitTests.h"

#include <cmath>

namespace client {
namespace {

bool withinBox(const Node& node, Size size, Vec2 fromCenter) {
  return std::abs(fromCenter.x) < size.width / 2 * std::abs(node.scale().x) &&
         std::abs(fromCenter.y) < size.height / 2 * std::abs(node.scale().y);
}

}  // namespace

bool isClickSprite(const Node& node, Vec2 inParent) { return isInRect(node, inParent); }

bool isInRect(const Node& node, Vec2 inParent, std::optional<Size> contentSize) {
  return withinBox(node, contentSize.value_or(node.size()), inParent - node.position());
}

bool isClickSpriteToScreen(const Node& node, Vec2 onScreen) {
  return node.parent() &&
         withinBox(node, node.size(), onScreen - node.parent()->toScreen()(node.position()));
}

bool isInRange(Vec2 point, float left, float bottom, float right, float top) {
  return left < point.x && point.x < right && bottom < point.y && point.y < top;
}

}  // namespace client
