#include "client/guide/GuideController.h"

namespace client {

void GuideController::initListeners() {
  opens(Events::Guide_Controller_CommonUseGuideView_Show, overlay_);
  closes(Events::Guide_Controller_CommonUseGuideView_Close, overlay_);
  addEventListener(Events::Guide_Controller_ConditionGuide_Show, &GuideController::ask);
}

void GuideController::ask(const AskGuide& wanted) { run_.ask(wanted); }

}  // namespace client
