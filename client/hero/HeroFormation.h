#pragma once

#include "client/events/Controller.h"
#include "client/events/HeroRequests.h"
#include "client/hero/HeroEmbattleView.h"

namespace client {

// The part of the heroes' controller that sets them in line.
class HeroFormation : public Controller {
 public:
  void initListeners() override;

 private:
  void show(const ShowFormation& ask);
  void place(const PlaceHero& ask);
  void amend(const Formation& formation);

  HeroEmbattleView formation_;
};

}  // namespace client
