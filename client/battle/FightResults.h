#pragma once

#include <functional>

#include "client/components/UIPanel.h"
#include "client/tables/CampaignRows.h"

// What the dialogs at the end of fights share.
namespace client {

// The stage to come back to in that chapter.
void rememberStage(ChapterId chapter, StageId stage);

// The player leaves by touching the screen anywhere but there, and but what takes touches itself.
void leaveByTouch(UIPanel& panel, std::function<void()> leave, const Rect& except = {});

}  // namespace client
