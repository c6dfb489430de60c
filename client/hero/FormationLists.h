#pragma once

#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

namespace client {

// Who could take a place of the formation.
class FormationHeroList : public View {
 public:
  FormationHeroList();
  void update(int place);

 private:
  int place_ = 0;
};

// What the chosen hero could wear on one of his places.
class FormationPieceList : public View {
 public:
  FormationPieceList();
  void update(const ChoosePiece& wanted);
};

}  // namespace client
