#pragma once

#include <string>

#include "client/components/ScrollGridView.h"

namespace client {

// Somebody in a ranking. The first three have medals, the others a number.
struct RankingRow {
  int place = 0;
  int card = 0;  // whose head shows; 0: nobody's
  std::string name;
  std::string value;
};

// In a cell that has `medal` and `place`: the first three have medals, of the pictures that begin
// so; of the others the cell says where they stand.
void showMedal(ScrollItem& cell, int place, const std::string& medals, const std::string& words);

// In a cell that has `place`, `number`, `head`, `name` and `value`.
void showRankingRow(ScrollItem& cell, const RankingRow& row);

}  // namespace client
