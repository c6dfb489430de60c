#pragma once

#include "client/tables/Ids.h"

namespace client {

// The stage to come back to in that chapter.
void rememberStage(ChapterId chapter, StageId stage);

}  // namespace client
