#pragma once

#include <optional>

#include "client/core/Engine.h"

// For screens that look for their own nodes under a finger. A node's position counts as the middle
// of its box whatever its anchor; a point on an edge is outside.
namespace client {

bool isClickSprite(const Node& node, Vec2 inParent);
bool isClickSpriteToScreen(const Node& node, Vec2 onScreen);
// The same with another size than the node's own.
bool isInRect(const Node& node, Vec2 inParent, std::optional<Size> contentSize = std::nullopt);
bool isInRange(Vec2 point, float left, float bottom, float right, float top);

}  // namespace client
