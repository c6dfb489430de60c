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

// In a cell that has `place`, `number`, `head`, `name` and `value`.
void showRankingRow(ScrollItem& cell, const RankingRow& row);

}  // namespace client
