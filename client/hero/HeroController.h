#pragma once

#include "client/events/Controller.h"
#include "client/hero/HeroFormation.h"
#include "client/hero/HeroGrowth.h"
#include "client/hero/HeroInfoView.h"
#include "client/hero/HeroListView.h"
#include "client/hero/HeroSellView.h"

namespace client {

// Owns the screens about heroes, and asks the server what they want.
class HeroController : public Controller {
 public:
  void initListeners() override;

 private:
  // Whatever changes a hero: all that show him are true again.
  void refresh(const WireId& hero);
  void dismantle(const DismantleHeroes& ask);

  HeroListView list_;
  HeroInfoView info_;
  HeroSellView sell_;
  HeroFormation formation_;
  HeroGrowth growth_{[this](const WireId& hero) { refresh(hero); }};
};

}  // namespace client
