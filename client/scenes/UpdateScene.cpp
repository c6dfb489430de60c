#include "client/scenes/UpdateScene.h"

#include "client/core/Game.h"
#include "client/scenes/MainScene.h"

namespace client {

void UpdateScene::onEnter() {
  if (update_) return;
  update_ = add<UpdateVersion>();
  backKey_ = game().engine.timers.after(backKeyDelay, [this] {
    game().engine.whenBack = [this] { update_->alert(exitQuestion, [] { GameExit(); }); };
  });
  update_->requestVersion();
}

}  // namespace client
