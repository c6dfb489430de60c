#pragma once

#include <fmt/format.h>

#include "client/motion/ActionSprite.h"

namespace client {

// An effect of the screens that plays once, after so many seconds, and goes; then follows what is
// given. Returns the second at which it has gone.
inline double playOnce(Node& on, int effectId, Vec2 at, int z, double after = 0,
                       std::function<void()> then = nullptr) {
  ActionSprite effect(effectId, EffectTable::ui);
  effect.getSprite()->setPosition(at);
  on.addChild(effect.getSprite(), z);
  effect.setOnCompleteCallback([shown = effect.getSprite().get(), then = std::move(then)] {
    const auto next = then;  // it ends with the effect
    shown->remove();
    if (next) next();
  });
  effect.run(after);
  return after + effect.getDelay() + effect.getDuration();
}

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
