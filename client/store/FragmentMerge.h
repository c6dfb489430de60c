#pragma once

#include <functional>
#include <optional>

namespace client {

// What merging a fragment into a hero or a piece takes: of the fragment itself, and, when there are
// too few of it, of a universal one of the same stars.
struct FragmentMerge {
  int fragment = 0;
  int count = 0;
  int universal = 0;  // none: the fragment suffices
  int others = 0;
};

// Nothing when it cannot be merged. `held` tells how many there are of a fragment.
std::optional<FragmentMerge> mergeOf(int fragment, const std::function<int(int)>& held);

}  // namespace client
