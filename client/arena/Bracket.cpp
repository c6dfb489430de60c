#include "client/arena/Bracket.h"

#include <algorithm>
#include <utility>

namespace client {
namespace {

std::vector<ContestPlayerRecord> leftAfter(int round, std::vector<ContestPlayerRecord> players) {
  std::erase_if(players, [round](const auto& player) { return player.lostIn <= round; });
  return players;
}

}  // namespace

Bracket bracketOf(const std::vector<ContestPlayerRecord>& entries, int firstColumn, int round) {
  Bracket bracket;
  std::vector<ContestPlayerRecord> left = leftAfter(firstColumn - 1, entries);
  for (int column = firstColumn; column <= round && !left.empty(); ++column) {
    const auto before = std::exchange(left, leftAfter(column, left));
    if (column > firstColumn)
      for (std::size_t i = 0; i + 1 < before.size(); i += 2)
        bracket.matches.push_back({before[i], before[i + 1]});
    for (Bracket::Label& label : bracket.labels)
      if (label.column == column - 1 && label.player.lostIn == column)
        label.out = !label.player.isFree();
    const bool champion = left.size() == 1;
    for (std::size_t i = 0; i < left.size(); ++i)
      bracket.labels.push_back({left[i], column, champion ? 0 : static_cast<int>(i) + 1});
    if (champion) break;
  }
  return bracket;
}

}  // namespace client
