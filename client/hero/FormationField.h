#pragma once

#include <utility>
#include <vector>

#include "client/components/FormationPlaces.h"
#include "client/layer/View.h"

namespace client {

// The six places with the player's heroes, and whoever of them is chosen: his card, his values and
// what he wears. Lies on the formation's strip.
class FormationField : public View {
 public:
  FormationField();

  void refresh();          // from the store
  void choose(int place);  // whoever stands there, or the first
  const std::vector<std::pair<WireId, int>>& placesBefore() const { return before_; }

 protected:
  void initUI() override;

 private:
  void showHero(const HeroRecord* hero);
  void showPieces(const HeroRecord& hero);
  void seekHeroFor(int place);
  void move(int from, int to);

  std::shared_ptr<FormationPlaces> places_;
  std::vector<std::pair<WireId, int>> before_;
  int chosen_ = 0;
};

}  // namespace client
