#pragma once

#include <algorithm>
#include <cstdint>
#include <random>

namespace engine {

// The one source of chance of a run. Seed it for a repeatable test.
class Random {
 public:
  explicit Random(std::uint64_t seed = std::random_device{}()) : engine_(seed) {}

  // Both ends included; the ends may come in either order.
  int whole(int from, int to) {
    return std::uniform_int_distribution<int>(std::min(from, to), std::max(from, to))(engine_);
  }
  // From 0 up to, not including, 1.
  double real() { return std::uniform_real_distribution<double>(0, 1)(engine_); }
  double real(double from, double to) { return from + (to - from) * real(); }

 private:
  std::mt19937_64 engine_;
};

}  // namespace engine
