#include <cstdio>
#include <exception>

#include "benchmark/Drawing.h"
#include "benchmark/Figure.h"
#include "engine/base/Log.h"

namespace benchmark {
namespace {
std::vector<Figure>& figures() {
  static std::vector<Figure> list;
  return list;
}
}  // namespace

Figure::Figure(std::string what_, double most_, std::function<double()> measure_)
    : what(std::move(what_)), most(most_), measure(std::move(measure_)) {
  figures().push_back(*this);
}

const std::vector<Figure>& Figure::all() { return figures(); }

}  // namespace benchmark

// Without arguments: all figures. With the name of a drawing scene, and perhaps a file for its last
// picture: median, 95th percentile and processor time of that scene.
int main(int argc, char** argv) try {
  using namespace benchmark;
  engine::log::setSink([](engine::log::Level level, std::string_view text) {
    if (level == engine::log::Level::error)
      std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  });
  if (argc > 1) {
    const FrameTimes times = drawScene(argv[1], argc > 2 ? argv[2] : nullptr);
    std::printf("%.3f %.3f %.3f\n", times.median, times.late, times.processor);
    return 0;
  }
  std::printf("%-60s %9s %9s\n", "", "ms", "at most");
  for (const Figure& figure : Figure::all()) {
    const double value = figure.measure();
    std::printf("%-60s %9.3f %9.3f%s\n", figure.what.c_str(), value, figure.most,
                value > figure.most ? "  slow" : "");
    std::fflush(stdout);
  }
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
