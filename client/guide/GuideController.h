#pragma once

#include "client/events/Controller.h"
#include "client/guide/GuideOverlay.h"
#include "client/guide/GuideRun.h"

namespace client {

class GuideController : public Controller {
 public:
  void initListeners() override;

 private:
  void ask(const AskGuide& wanted);

  GuideOverlay overlay_;
  GuideRun run_;
};

}  // namespace client
