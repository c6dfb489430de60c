#include "client/battle/FightResults.h"

#include <fmt/format.h>

#include "client/core/ConfigManager.h"
#include "engine/input/Touch.h"

namespace client {

void rememberStage(ChapterId chapter, StageId stage) {
  ConfigManager::saveLocal(fmt::format("scene_{}", chapter.value), stage.value);
}

void leaveByTouch(UIPanel& panel, std::function<void()> leave, const Rect& except) {
  constexpr int behindAll = -1;
  const auto layer = std::make_shared<Layer>();
  auto touch = std::make_unique<TouchReceiver>();
  touch->everywhere = true;
  touch->handle = [leave = std::move(leave), except](const Touch& event) {
    if (event.phase != TouchPhase::began || except.contains(event.at)) return false;
    const auto go = leave;  // it closes the panel, and with it this
    go();
    return true;
  };
  layer->setTouch(std::move(touch));
  panel.addChild(layer, behindAll);
}

}  // namespace client
