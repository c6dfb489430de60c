#include "client/battle/RememberStage.h"

#include <fmt/format.h>

#include "client/core/ConfigManager.h"

namespace client {

void rememberStage(ChapterId chapter, StageId stage) {
  ConfigManager::saveLocal(fmt::format("scene_{}", chapter.value), stage.value);
}

}  // namespace client
