#pragma once

#include <algorithm>
#include <functional>

#include "engine/base/Random.h"

namespace testserver {

// Where one of them stands: each is drawn as often as its weight says. Some weight is above 0.
template <class Rows, class Weight>
auto drawByWeight(Rows& rows, engine::Random& random, Weight weight) {
  int all = 0;
  for (const auto& row : rows) all += std::invoke(weight, row);
  int drawn = random.whole(1, all);
  return std::ranges::find_if(
      rows, [&](const auto& row) { return (drawn -= std::invoke(weight, row)) <= 0; });
}

}  // namespace testserver
