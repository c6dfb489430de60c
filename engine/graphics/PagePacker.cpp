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
  free_.push_back(place);
  join();
}

// Two gaps that share a whole side become one.
void PagePacker::join() {
  for (std::size_t i = 0; i < free_.size(); ++i) {
    for (std::size_t k = i + 1; k < free_.size(); ++k) {
      Place &a = free_[i], &b = free_[k];
      const bool beside =
          a.y == b.y && a.height == b.height && (a.x + a.width == b.x || b.x + b.width == a.x);
      const bool above =
          a.x == b.x && a.width == b.width && (a.y + a.height == b.y || b.y + b.height == a.y);
      if (!beside && !above) continue;
      if (beside) {
        a = {std::min(a.x, b.x), a.y, a.width + b.width, a.height};
      } else {
        a = {a.x, std::min(a.y, b.y), a.width, a.height + b.height};
      }
      free_.erase(free_.begin() + static_cast<std::ptrdiff_t>(k));
      return join();
    }
  }
}

}  // namespace engine
