#pragma once

#include <vector>

#include "client/store/Tournament.h"

namespace client {

// A knock-out bracket as far as it is known. It has a column for each round: whoever has won stands
// in the next one too, whoever has lost is out.
struct Bracket {
  struct Label {
    ContestPlayerRecord player;
    int column = 0;
    int slot = 0;  // from 1; 0: the place of the champion
    bool out = false;
  };
  // A fight that is over.
  struct Match {
    ContestPlayerRecord attacker, defender;
  };

  std::vector<Label> labels;
  std::vector<Match> matches;  // from the first column on, as their report buttons are numbered
};

// Of those who stand in the first column, after that round.
Bracket bracketOf(const std::vector<ContestPlayerRecord>& entries, int firstColumn, int round);

}  // namespace client
