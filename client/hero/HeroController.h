#pragma once

#include "client/core/Controller.h"
#include "client/hero/HeroInfoView.h"
#include "client/hero/HeroListView.h"

namespace client {

// Owns the screens about heroes, and asks the server what they want.
class HeroController : public Controller {
 public:
  void initListeners() override;

 private:
  void advance(const AdvanceHero& ask);

  HeroListView list_;
  HeroInfoView info_;
};

}  // namespace client
