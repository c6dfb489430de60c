#pragma once

#include "client/events/HeroEvents.h"
#include "client/hero/FormationField.h"
#include "client/hero/FormationLists.h"
#include "client/layer/View.h"

namespace client {

// The formation: six places in the middle, the list of heroes at their left, the list of pieces at
// their right. The three lie on one strip, which slides by half a screen so that a list opens
// beside the half that it serves.
class HeroEmbattleView : public View {
 public:
  HeroEmbattleView();

  void update(const int& place);  // chooses who stands there; 0: the first
  void refresh();                 // whoever is chosen stays so, and an open list open
  void chooseHero(const ShowFormation& place);
  void choosePiece(const ChoosePiece& wanted);
  void showPlaces();
  // Who stood where before the last drop.
  const std::vector<std::pair<WireId, int>>& placesBefore() const { return field_.placesBefore(); }

 protected:
  void initUI() override;
  void dispose() override;

 private:
  enum class Area { heroes, places, pieces };
  void slideTo(Area area);

  FormationField field_;
  FormationHeroList heroes_;
  FormationPieceList pieces_;
  std::shared_ptr<Node> strip_;
  Area area_ = Area::places;
  std::function<void()> fillList_;  // the open one, and what belongs to it
};

}  // namespace client
