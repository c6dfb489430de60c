#pragma once

#include <fmt/format.h>

#include "client/motion/ActionSprite.h"

namespace client {

// An effect of the screens that never ends. A node has each of them once, however often it is asked
// for.
inline std::shared_ptr<Node> enliven(Node& on, int effectId, Vec2 at, int z, float scale = 1) {
  ActionSprite effect(effectId, EffectTable::ui);
  effect.getSprite()->setPosition(at);
  effect.getSprite()->setScale(scale);
  on.setChild(fmt::format("effect {}", effectId), effect.getSprite(), z);
  effect.setRepeatForever(true);
  effect.run();
  return effect.getSprite();
}
inline void calm(Node& on, int effectId) {
  on.setChild(fmt::format("effect {}", effectId), nullptr);
}

}  // namespace client
