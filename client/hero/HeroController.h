#pragma once

#include "client/core/Controller.h"
#include "client/hero/HeroFormation.h"
#include "client/hero/HeroGrowth.h"
#include "client/hero/HeroInfoView.h"
#include "client/hero/HeroListView.h"

namespace client {

// Owns the screens about heroes, and asks the server what they want.
class HeroController : public Controller {
 public:
  void initListeners() override;

 private:
  // Whatever changes a hero: all that show him are true again.
  void refresh(const WireId& hero);

  HeroListView list_;
  HeroInfoView info_;
  HeroFormation formation_;
  HeroGrowth growth_{[this](const WireId& hero) { refresh(hero); }};
};

}  // namespace client
