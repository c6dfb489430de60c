#pragma once

namespace benchmark {

struct FrameTimes {
  double median = 0, late = 0,
         processor = 0;  // milliseconds a frame; `late` is the 95th percentile
};

// Draws one of the scenes S1 to S5 for 330 frames (fewer when BENCH_FRAMES says so) and measures
// all but the first 30. Writes the last one to `picture`, as a PPM file, when a name is given.
FrameTimes drawScene(const char* scene, const char* picture = nullptr);

}  // namespace benchmark
