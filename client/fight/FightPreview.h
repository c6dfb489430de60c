#pragma once

#include "engine/scene/Scene.h"

namespace client {

// Plays the sample report over and over, without a server, for whoever works on how fights look.
class FightPreview : public engine::Scene {
 public:
  void onEnter() override;

 private:
  bool entered_ = false;
};

}  // namespace client
