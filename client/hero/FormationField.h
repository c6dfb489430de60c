#pragma once

#include <functional>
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
  void await(int place);   // somebody is to come there, from the list
  void onChosen(std::function<void(int place)> told) { told_ = std::move(told); }  // by the player
  const std::vector<std::pair<WireId, int>>& placesBefore() const { return before_; }

 protected:
  void initUI() override;

 private:
  void showHero(const HeroRecord* hero);
  void showPieces(const HeroRecord& hero);
  void showExchange(int place);  // beside whoever stands there; 0: not at all
  void move(int from, int to);

  std::shared_ptr<FormationPlaces> places_;
  std::vector<std::pair<WireId, int>> before_;
  std::function<void(int)> told_;
  int chosen_ = 0;
};

}  // namespace client
