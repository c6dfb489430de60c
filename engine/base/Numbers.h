#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace engine {

// Whole numbers from outside stop short of their type's ends, so that two can still be added.
inline constexpr std::int64_t farthest = 1'000'000'000'000'000, farthestInt = 1'000'000'000;

template <class Number>
constexpr Number fitting(std::int64_t number) {
  using Ends = std::numeric_limits<Number>;  // of a colour's part, for example, they come sooner
  const std::int64_t end =
      sizeof(Number) < sizeof(number) ? std::min<std::int64_t>(farthestInt, Ends::max()) : farthest;
  return static_cast<Number>(std::clamp(number, std::max<std::int64_t>(-end, Ends::min()), end));
}

}  // namespace engine
