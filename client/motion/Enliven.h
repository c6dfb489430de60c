#pragma once

#include "client/motion/ActionSprite.h"

namespace client {

// An effect of the screens that never ends.
inline void enliven(Node& on, int effectId, Vec2 at, int z) {
  ActionSprite effect(effectId, EffectTable::ui);
  effect.getSprite()->setPosition(at);
  on.addChild(effect.getSprite(), z);
  effect.setRepeatForever(true);
  effect.run();
}

}  // namespace client
