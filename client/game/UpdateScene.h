#pragma once

#include "client/core/Engine.h"
#include "client/game/BackKey.h"
#include "client/update/UpdateVersion.h"

namespace client {

// The first scene on phones: it sees to it that the newest version runs.
class UpdateScene : public Scene {
 public:
  void onEnter() override;

 private:
  std::shared_ptr<UpdateVersion> update_;
  BackKey backKey_;
};

}  // namespace client
