#pragma once

#include "client/events/Controller.h"
#include "client/guide/GuideOverlay.h"
#include "client/guide/GuideRun.h"
#include "client/guide/NewFeatureView.h"
#include "client/guide/OpeningView.h"

namespace client {

class GuideController : public Controller {
 public:
  void initListeners() override;

 private:
  void ask(const AskGuide& wanted);
  void tellStory();

  GuideOverlay overlay_;
  GuideRun run_;
  NewFeatureView feature_;
  OpeningView opening_;
  bool storyTold_ = false;
};

}  // namespace client
