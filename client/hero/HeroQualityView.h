#pragma once

#include "client/events/Turn.h"
#include "client/layer/View.h"
#include "client/store/Heroes.h"

namespace client {

// Leads a hero to his next quality: six nodes of advancement, each lit for materials, then the step
// itself. Beside them stands what all nodes have added so far.
class HeroQualityView : public View {
 public:
  HeroQualityView();
  void update(const WireId& hero);
  void renew() { update(WireId(hero_.userHeroId)); }  // he may have changed
  void showGains(NodeId node);                        // of one that has just been lit
  void celebrate();                                   // the next quality is reached

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void addSwipe();
  void showHero();
  void showRing();
  void showSums();
  void press();
  void turnTo(Turn turn);

  HeroRecord hero_;
  std::vector<WireId> order_;  // that the arrows follow, for as long as the screen is open
  Turn way_ = Turn::none;      // in which he comes in
};

}  // namespace client
