#include "client/guide/GuideController.h"

#include "client/core/Config.h"
#include "client/events/Request.h"
#include "client/events/UserEvents.h"

namespace client {

void GuideController::initListeners() {
  opens(Events::Guide_Controller_CommonUseGuideView_Show, overlay_);
  closes(Events::Guide_Controller_CommonUseGuideView_Close, overlay_);
  opens(Events::Guide_Controller_NewModuleGuideView_Show, feature_);
  addEventListener(Events::Guide_Controller_ConditionGuide_Show, &GuideController::ask);
  addEventListener(Events::Guide_Controller_OpeningaAnimationView_Show,
                   &GuideController::tellStory);
}

void GuideController::ask(const AskGuide& wanted) { run_.ask(wanted); }

// Once a run: whoever loses the connection meanwhile hears again that he has no player yet, and
// neither the story nor the name that he is typing begins anew.
void GuideController::tellStory() {
  if (opening_.isShow()) return;
  if (!Config::isOpenFightGuide || std::exchange(storyTold_, true))
    return dispatchEvent(Events::User_Controller_CreateView_Show);
  opening_.Show();
  opening_.play();
}

}  // namespace client
