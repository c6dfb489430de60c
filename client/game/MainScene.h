#pragma once

#include "client/core/Engine.h"
#include "client/developer/MemoryChecker.h"
#include "client/events/Facade.h"
#include "client/events/LoadingEvents.h"
#include "client/game/BackKey.h"

namespace client {

// The one scene of the game: it carries the layers of all screens and leads from login through
// loading to the town.
class MainScene : public Scene {
 public:
  void onEnter() override;

 private:
  void enterLogic();
  void loaded(const LoadingProgress& progress);
  void enterHome();
  static void askToExit();

  bool entered_ = false;
  Listening login_, progress_, dataReady_;
  BackKey backKey_;
  MemoryChecker memory_;
};

}  // namespace client
