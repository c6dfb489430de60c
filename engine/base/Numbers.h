#pragma once

#include <algorithm>
#include <cstdint>

namespace engine {

// Whole numbers from outside stop short of their type's ends, so that two can still be added.
inline constexpr std::int64_t farthest = 1'000'000'000'000'000, farthestInt = 1'000'000'000;

template <class Number>
constexpr Number fitting(std::int64_t number) {
  const std::int64_t end = sizeof(Number) < sizeof(number) ? farthestInt : farthest;
  return static_cast<Number>(std::clamp(number, -end, end));
}

}  // namespace engine
