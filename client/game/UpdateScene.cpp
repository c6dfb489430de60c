#include "client/game/UpdateScene.h"

#include "client/game/Game.h"

namespace client {

void UpdateScene::onEnter() {
  if (update_) return;
  update_ = add<UpdateVersion>();
  backKey_.listen([this] { update_->ask(exitQuestion, [] { GameExit(); }); });
  update_->requestVersion();
}

}  // namespace client
