#include "engine/graphics/PagePacker.h"

#include <algorithm>

namespace engine {

std::optional<PagePacker::Place> PagePacker::take(int width, int height) {
  // The tightest gap wins, so that large ones stay whole.
  auto best = free_.end();
  int bestRest = 0;
  for (auto gap = free_.begin(); gap != free_.end(); ++gap) {
    if (gap->width < width || gap->height < height) continue;
    const int rest = std::min(gap->width - width, gap->height - height);
    if (best == free_.end() || rest < bestRest) {
      best = gap;
      bestRest = rest;
    }
  }
  if (best == free_.end()) return std::nullopt;
  const Place gap = *best;
  *best = free_.back();
  free_.pop_back();
  // What is left makes two gaps, cut so that the larger one is as large as can be.
  const int right = gap.width - width, below = gap.height - height;
  if (right > below) {
    if (right > 0) free_.push_back({gap.x + width, gap.y, right, gap.height});
    if (below > 0) free_.push_back({gap.x, gap.y + height, width, below});
  } else {
    if (below > 0) free_.push_back({gap.x, gap.y + height, gap.width, below});
    if (right > 0) free_.push_back({gap.x + width, gap.y, right, height});
  }
  ++used_;
  return Place{gap.x, gap.y, width, height};
}

void PagePacker::giveBack(const Place& place) {
  if (--used_ == 0) return clear();
  // Two gaps that share a whole side become one.
  Place gap = place;
  const auto joins = [&](const Place& other) {
    const bool beside = gap.y == other.y && gap.height == other.height &&
                        (gap.x + gap.width == other.x || other.x + other.width == gap.x);
    const bool above = gap.x == other.x && gap.width == other.width &&
                       (gap.y + gap.height == other.y || other.y + other.height == gap.y);
    return beside || above;
  };
  for (auto other = std::find_if(free_.begin(), free_.end(), joins); other != free_.end();
       other = std::find_if(free_.begin(), free_.end(), joins)) {
    const int right = std::max(gap.x + gap.width, other->x + other->width);
    const int bottom = std::max(gap.y + gap.height, other->y + other->height);
    gap.x = std::min(gap.x, other->x);
    gap.y = std::min(gap.y, other->y);
    gap.width = right - gap.x;
    gap.height = bottom - gap.y;
    *other = free_.back();
    free_.pop_back();
  }
  free_.push_back(gap);
}

}  // namespace engine
