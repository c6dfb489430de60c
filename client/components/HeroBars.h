#pragma once

#include "client/core/Engine.h"
#include "client/store/Heroes.h"
#include "engine/controls/ProgressBar.h"
#include "engine/scene/Sprite.h"

namespace client {

// In per cent, as the bars show it.
inline float lifeLeft(const HeroRecord& hero) {
  return hero.expeditionLife > 0
             ? 100 * static_cast<float>(hero.life) / static_cast<float>(hero.expeditionLife)
             : 0;
}

// What is left of a hero who goes from fight to fight, under his icon.
class HeroBar : public Node {
 public:
  enum class Of { life, rage };

  HeroBar(Of what, float percent) {
    add<Sprite>("UICommon/pro_bg.png");
    add<ProgressBar>(what == Of::life ? "UICommon/blood_fg.png" : "UICommon/gray_fg.png")
        ->setPercent(percent);
  }
};

}  // namespace client
