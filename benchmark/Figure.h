#pragma once

#include <algorithm>
#include <chrono>
#include <functional>
#include <string>
#include <vector>

namespace benchmark {

// A figure that `./bench` prints in its table. One line in any file of this folder adds one:
//
//   const Figure tables("tables: read all", 200, [] { return milliseconds(readAllTables); });
//
// `most` is what we want to stay below, in milliseconds.
class Figure {
 public:
  Figure(std::string what, double most, std::function<double()> measure);

  static const std::vector<Figure>& all();

  std::string what;
  double most;
  std::function<double()> measure;
};

// How long the work takes: the median of several runs.
template <class Work>
double milliseconds(Work&& work, int runs = 9) {
  using Clock = std::chrono::steady_clock;
  std::vector<double> times;
  for (int i = 0; i < runs; ++i) {
    const auto start = Clock::now();
    work();
    times.push_back(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
  }
  std::nth_element(times.begin(), times.begin() + runs / 2, times.end());
  return times[runs / 2];
}

}  // namespace benchmark
