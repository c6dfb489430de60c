#include "client/core/LevelProgress.h"

#include <algorithm>

#include "client/tables/StaticData.h"

namespace client {

double levelProgress(std::int64_t exp, int level) {
  const std::int64_t start = StaticDataManager::getExpByUserLevel(level);
  const std::int64_t next = StaticDataManager::getExpByUserLevel(level + 1);
  if (next <= start) return 100;
  return std::clamp(100. * static_cast<double>(exp - start) / static_cast<double>(next - start), 0.,
                    100.);
}

}  // namespace client
