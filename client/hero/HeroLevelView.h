#pragma once

#include <optional>

#include "client/components/Cards.h"
#include "client/events/HeroRequests.h"
#include "client/layer/View.h"

namespace client {

// Raises a hero's level for copper and martial souls. What the next level brings and costs comes
// from the server, so the screen stays empty until its first answer.
class HeroLevelView : public View {
 public:
  HeroLevelView();
  void await(const WireId& hero) { hero_.userHeroId = hero; }  // his answer is on its way
  void update(const HeroAdvanced& answer, Turn turn = Turn::none);
  void celebrate();  // a level has just been gained
  const WireId& hero() const { return hero_.userHeroId; }

 protected:
  void initUI() override;
  void dispose() override;

 private:
  struct Strength {
    std::int64_t total = 0;
    int attack = 0, defence = 0, life = 0;
  };
  Strength strength() const;
  void showCard(Turn turn);
  void showLevel();
  void showStrength(const HeroRecord& next);
  void showCost();
  void press(bool allLevels);
  void turnTo(Turn turn);

  HeroRecord hero_;
  std::vector<WireId> order_;       // that the arrows follow, for as long as the screen is open
  int copper_ = 0, souls_ = 0;      // that the next level takes
  std::optional<Strength> before_;  // when a level was asked for
  std::shared_ptr<GameCard> card_;
};

}  // namespace client
