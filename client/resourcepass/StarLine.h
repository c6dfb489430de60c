#pragma once

#include <algorithm>
#include <string_view>

#include "client/core/Engine.h"
#include "client/events/ResourcePassEvents.h"
#include "engine/scene/Sprite.h"

namespace client {

// So many stars side by side, their middle at the node's place.
class StarLine : public Node {
 public:
  StarLine(std::string_view picture, int told, float between) {
    const int stars = std::min(told, mostDungeonStars);
    for (int i = 0; i < stars; ++i) {
      const auto star = add<Sprite>(picture);
      const float pitch = star->size().width + between;
      star->setPosition({pitch * (static_cast<float>(i) - static_cast<float>(stars - 1) / 2), 0});
    }
  }
};

}  // namespace client
