#pragma once

#include <functional>

#include "client/events/Controller.h"
#include "client/hero/HeroLevelView.h"
#include "client/hero/HeroQualityView.h"
#include "client/hero/NeedWarnView.h"
#include "client/hero/NodeDialogs.h"

namespace client {

// The part of the heroes' controller that makes them stronger. `changed` tells the rest, so that
// every screen that shows the hero is true again.
class HeroGrowth : public Controller {
 public:
  explicit HeroGrowth(std::function<void(const WireId&)> changed) : changed_(std::move(changed)) {}
  void initListeners() override;

 private:
  void loggedIn();
  void showLevel(const WireId& hero);
  void advance(const AdvanceHero& ask);
  void autoAdvance(const WireId& hero);
  void levelGained(const HeroAdvanced& answer);
  void light(const LightNode& ask);
  void upgrade(const WireId& hero);

  std::function<void(const WireId&)> changed_;
  HeroLevelView level_;
  HeroQualityView quality_;
  DarkNodeView darkNode_;
  LitNodeView litNode_;
  DropPlacesView dropPlaces_;
  QuickLightView quickLight_;
  NeedWarnView souls_;
};

}  // namespace client
