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
  panel.put<Layer>({}, behindAll)
      ->setTouch(
          {.everywhere = true, .handle = [leave = std::move(leave), except](const Touch& touch) {
             if (touch.phase != TouchPhase::began || touch.heldByButton ||
                 except.contains(touch.at))
               return false;
             const auto go = leave;  // it closes the panel, and with it this
             go();
             return true;
           }});
}

}  // namespace client
