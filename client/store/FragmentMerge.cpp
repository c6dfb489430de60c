#include "client/store/FragmentMerge.h"

#include "client/tables/StaticData.h"

namespace client {

std::optional<FragmentMerge> mergeOf(int fragment, const std::function<int(int)>& held) {
  const auto* row = StaticDataManager::getFragmentById(fragment);
  if (!row || row->isUniversal() || held(fragment) <= 0) return std::nullopt;
  const int own = held(fragment), missing = row->mergeNeedNum - own;
  if (missing <= 0) return FragmentMerge{fragment, row->mergeNeedNum};
  for (const StaticFragmentRecord& other : StaticDataManager::tables().fragments.rows())
    if (other.isUniversal() && other.mergeToolType == row->mergeToolType &&
        other.star == row->star && held(other.fragmentId) >= missing)
      return FragmentMerge{fragment, own, other.fragmentId, missing};
  return std::nullopt;
}

}  // namespace client
