#include "client/components/ScreenPictures.h"

#include <utility>

#include "client/core/Engine.h"
#include "client/core/Layout.h"
#include "client/motion/ActionSprite.h"
#include "client/tables/StaticData.h"

namespace client {

engine::PictureLoader::Find picturesOf(std::string uiName) {
  return [uiName = std::move(uiName)] {
    engine::PictureLoader::Held held;
    const auto add = [&](const std::string& picture) {
      if (!picture.empty()) held.pictures.push_back(Engine::current().pictures.find(picture));
    };
    for (const SpriteRow& row : PanelData::load(Engine::current().files, uiName).sprites) {
      add(row.pic);
      if (row.btn)
        for (const auto& look : {row.btn->normal, row.btn->pressed, row.btn->disabled}) add(look);
      if (row.progress) add(row.progress->fg);
    }
    return held;
  };
}

engine::PictureLoader::Find picturesOfEffect(int effectId) {
  return [effectId] {
    const auto* row = StaticDataManager::tables().uiEffects.find(effectId);
    if (!row) return engine::PictureLoader::Held{};
    const auto frames = animationOf(*row, EffectTable::ui);
    return engine::PictureLoader::Held{frames->frames, frames};
  };
}

}  // namespace client
