#pragma once

#include "client/events/PkEvents.h"
#include "client/layer/View.h"

namespace client {

// Another player's line-up: six heads, the card of the chosen hero with what he wears, and the
// buttons of friendship where they belong.
class PlayerEmbattleView : public View {
 public:
  PlayerEmbattleView();
  void update(const ShowPlayer& player);

 private:
  void showHeads();
  void showHero(const HeroRecord& hero);
  void showButtons(SearchUser::Buttons kind);

  PlayerDetailRecord player_;
};

}  // namespace client
