#pragma once

#include <functional>

#include "client/components/ScrollGridView.h"
#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

namespace client {

// What both lists share. Whoever is tapped turns grey for a moment before the server is asked;
// until he has his colours back, no other tap counts.
class FormationList : public View {
 public:
  void endChoice();  // and nothing is asked

 protected:
  using View::View;
  void choose(ScrollItem& cell, std::function<void()> then);
};

// Who could take a place of the formation.
class FormationHeroList : public FormationList {
 public:
  FormationHeroList();
  void update(int place);
};

// What the chosen hero could wear on one of his places.
class FormationPieceList : public FormationList {
 public:
  FormationPieceList();
  void update(const ChoosePiece& wanted);
};

}  // namespace client
