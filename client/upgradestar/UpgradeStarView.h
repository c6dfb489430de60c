#pragma once

#include "client/components/Pagers.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Tabs.h"
#include "client/layer/View.h"
#include "client/store/Items.h"

namespace client {

// Raises a fighting hero from one star stage to the next. Most stages are filled by swallowing
// others or their fragments; the last one of a star is broken through with copies of the hero.
class UpgradeStarView : public View {
 public:
  UpgradeStarView();
  void update(const WireId& hero);
  void renew();  // he may have changed; the player's choice stays

 protected:
  void initUI() override;
  void dispose() override;

 private:
  // Somebody, or a stack of fragments, who may be used up.
  struct Candidate {
    ItemView shown;
    WireId hero;
    int fragment = 0;
    int worth = 0;      // experience, or one copy
    bool same = false;  // the hero himself, whom a breakthrough will ask for
    bool chosen = false;
  };
  enum class From { fragments = 1, heroes = 2 };

  bool breaksThrough() const;
  bool canRise() const;
  bool isFull() const;
  int chosenWorth() const;
  std::size_t chosenCount() const;

  void choose(const WireId& hero);
  void showMode();
  void showFigures();
  void offer(From from);
  void offerCopies();
  void showCandidates();
  void tapped(std::size_t place);
  void chooseEnough();
  void showProgress();
  void swallow();
  void breakThrough();

  HeroRecord hero_;
  std::vector<Candidate> candidates_;
  std::shared_ptr<ToggleBarPanel> tabs_;
};

}  // namespace client
