#pragma once

#include "client/tables/Ids.h"

namespace client {

// Keeps the stage to come back to in that chapter among the player's settings. Nothing reads it
// yet.
void rememberStage(ChapterId chapter, StageId stage);

}  // namespace client
